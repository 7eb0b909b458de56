/*
 * Packs entries into a zip archive in memory and unpacks them again, through libzip. Both ways
 * begin with Open, which lays an archive over a byte source. Pack adds the entries, closes the
 * archive, which is when its bytes are written, and reads them back from the source, which
 * outlives it. Unpack reads file by file against a shrinking budget of bytes.
 */
#include "core/storage/Zip.h"

#include <zip.h>

#include <memory>

#include "engine/base/Error.h"

namespace Vrumble::Zip {
namespace {

struct Closer {
    void operator()(zip_t* archive) const { ::zip_discard(archive); }
    void operator()(zip_source_t* source) const { ::zip_source_free(source); }
    void operator()(zip_file_t* file) const { ::zip_fclose(file); }
};
template <class T>
using Owned = std::unique_ptr<T, Closer>;

// The message is copied first, because its text belongs to the error that is then cleared.
[[noreturn]] void Fail(zip_error_t* error) {
    const std::string reason = ::zip_error_strerror(error);
    ::zip_error_fini(error);
    throw DataError("zip archive: " + reason);
}

struct OpenArchive {
    Owned<zip_source_t> source;  ///< the archive's bytes, also after it is closed
    Owned<zip_t> archive;        ///< goes first
};

OpenArchive Open(std::string_view bytes, int flags) {
    zip_error_t error;
    ::zip_error_init(&error);
    OpenArchive result;
    // The bytes are not copied, so they must outlive the result.
    result.source.reset(::zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error));
    if (!result.source) Fail(&error);
    // Success hands our reference to the archive; the extra one taken below is the one that
    // `source` gives back.
    result.archive.reset(::zip_open_from_source(result.source.get(), flags, &error));
    if (!result.archive) Fail(&error);
    ::zip_source_keep(result.source.get());  // the archive holds it, too
    return result;
}

/// Up to the end, where the library also compares the checksum.
std::string ReadAll(auto* from, auto read, std::size_t mostBytes = std::string::npos) {
    std::string result;
    char bytes[16384];
    while (const zip_int64_t count = read(from, bytes, sizeof bytes)) {
        if (count < 0) throw DataError("zip archive: it is damaged");
        result.append(bytes, std::size_t(count));
        // Leaves without raising, up to one chunk past the limit: with a limit of 10, a first
        // chunk of 16384 bytes is still returned. The caller has to compare the size.
        if (result.size() > mostBytes) break;
    }
    return result;
}

}  // namespace

std::string Pack(const std::vector<Entry>& entries, Level level, Method method) {
    OpenArchive open = Open("", ZIP_CREATE | ZIP_TRUNCATE);
    zip_t* archive = open.archive.get();
    for (const Entry& entry : entries) {
        // Not copied either: closing the archive reads the contents, so the entries must stay
        // unchanged until then.
        zip_source_t* content = ::zip_source_buffer(archive, entry.content.data(), entry.content.size(), 0);
        const zip_int64_t index =
            content ? ::zip_file_add(archive, entry.name.c_str(), content, ZIP_FL_OVERWRITE | ZIP_FL_ENC_UTF_8) : -1;
        // The archive takes over the content only when adding succeeds.
        if (index < 0) {
            ::zip_source_free(content);
            Fail(::zip_get_error(archive));
        }
        ::zip_set_file_compression(archive, zip_uint64_t(index),
                                   method == Method::Store ? ZIP_CM_STORE : ZIP_CM_DEFLATE,
                                   method == Method::Store ? 0 : zip_uint32_t(level));
    }
    if (::zip_close(archive) != 0) Fail(::zip_get_error(archive));
    // A successful close has already freed the archive; discarding it again would free it twice.
    open.archive.release();

    // The library writes nothing for an empty archive.
    if (::zip_source_open(open.source.get()) != 0) return "";
    std::string result = ReadAll(open.source.get(), &::zip_source_read);
    ::zip_source_close(open.source.get());
    return result;
}

std::vector<Entry> Unpack(std::string_view bytes, std::size_t mostBytes) {
    const OpenArchive open = Open(bytes, ZIP_RDONLY);
    zip_t* archive = open.archive.get();
    std::vector<Entry> entries;
    for (zip_int64_t i = 0; i < ::zip_get_num_entries(archive, 0); ++i) {
        const Owned<zip_file_t> file(::zip_fopen_index(archive, zip_uint64_t(i), 0));
        const char* name = ::zip_get_name(archive, zip_uint64_t(i), 0);
        if (!file || !name) Fail(::zip_get_error(archive));
        if (std::string_view(name).ends_with('/')) continue;  // a folder
        entries.push_back({name, ReadAll(file.get(), &::zip_fread, mostBytes)});
        const std::size_t size = entries.back().name.size() + entries.back().content.size();
        // With 100 bytes allowed, a 5-byte name and 60 bytes of content leave 35 for the files
        // behind it; a next file of 36, name included, raises.
        if (size > mostBytes) throw DataError("zip archive: it unpacks to too much");
        mostBytes -= size;
    }
    return entries;
}

}  // namespace Vrumble::Zip
