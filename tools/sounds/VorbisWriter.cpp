/*
 * Encodes samples in memory with libvorbis and wraps the packets in Ogg pages. The encoder turns
 * samples into blocks, blocks become packets, and packets fill pages that Append adds to the
 * string. Three header packets go first, and a write of 0 samples ends the stream before the last
 * flush.
 */
#include "VorbisWriter.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

namespace Synthesis {
namespace {

void Append(std::string& file, const ogg_page& page) {
    file.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
    file.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
}

}  // namespace

std::string WriteVorbis(const Channels& channels, int sampleRate, float quality) {
    vorbis_info info;
    ::vorbis_info_init(&info);
    if (::vorbis_encode_init_vbr(&info, static_cast<long>(channels.size()), sampleRate, quality) != 0)
        throw std::runtime_error("Vorbis has no mode for this rate and quality");
    vorbis_comment comment;
    ::vorbis_comment_init(&comment);
    vorbis_dsp_state encoder;
    ::vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    ::vorbis_block_init(&encoder, &block);
    // A fixed stream number keeps the bytes the same from run to run.
    ogg_stream_state stream;
    ::ogg_stream_init(&stream, 1);

    std::string file;
    ogg_page page;
    ogg_packet headers[3];
    ::vorbis_analysis_headerout(&encoder, &comment, &headers[0], &headers[1], &headers[2]);
    // The headers are flushed onto pages of their own, as the audio has to begin on a fresh page.
    for (ogg_packet& header : headers) ::ogg_stream_packetin(&stream, &header);
    while (::ogg_stream_flush(&stream, &page) != 0) Append(file, page);

    // The first channel sets the count for all, so there must be at least one and none may be
    // shorter.
    const std::size_t count = channels.front().size();
    constexpr std::size_t Step = 4096;
    for (std::size_t done = 0;; done += Step) {
        // 10000 samples go in as 4096, 4096, 1808 and then 0.
        const std::size_t part = done < count ? std::min(Step, count - done) : 0;  // 0 ends the stream
        if (part > 0) {
            float** buffer = ::vorbis_analysis_buffer(&encoder, static_cast<int>(part));
            for (std::size_t i = 0; i < channels.size(); ++i)
                std::copy_n(channels[i].begin() + static_cast<std::ptrdiff_t>(done), part, buffer[i]);
        }
        ::vorbis_analysis_wrote(&encoder, static_cast<int>(part));
        // One write may give no block or several, so all that are ready are taken before the next.
        while (::vorbis_analysis_blockout(&encoder, &block) == 1) {
            ::vorbis_analysis(&block, nullptr);
            ::vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (::vorbis_bitrate_flushpacket(&encoder, &packet) != 0) ::ogg_stream_packetin(&stream, &packet);
        }
        while (::ogg_stream_pageout(&stream, &page) != 0) Append(file, page);
        // Checked only here, so that the packets released by the closing 0 are still collected.
        if (part == 0) break;
    }
    while (::ogg_stream_flush(&stream, &page) != 0) Append(file, page);

    ::ogg_stream_clear(&stream);
    ::vorbis_block_clear(&block);
    ::vorbis_dsp_clear(&encoder);
    ::vorbis_comment_clear(&comment);
    ::vorbis_info_clear(&info);
    return file;
}

}  // namespace Synthesis
