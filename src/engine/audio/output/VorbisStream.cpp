/*
 * Lets libvorbisfile unpack a sound from a string in memory, through callbacks that act like a
 * file. The library gets the address of State as their context, so State stays in one place on the
 * heap. The constructor opens the file and checks it; after that, Read seeks where needed and
 * unpacks.
 */
#include "engine/audio/output/VorbisStream.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <cstring>

#include "engine/base/Error.h"

namespace Engine {

struct VorbisStream::State {
    std::shared_ptr<const std::string> file;
    std::size_t place = 0;
    OggVorbis_File vorbis{};

    // Runs before the members go, so the library can still reach the file. It also runs when the
    // constructor throws after making the State.
    ~State() { ::ov_clear(&vorbis); }

    static std::size_t ReadBytes(void* to, std::size_t size, std::size_t count, void* context) {
        State& state = *static_cast<State*>(context);
        // Takes whole items only: with 10 bytes left and items of 4, it takes two. A size of 0
        // would divide by zero.
        const std::size_t taken = size == 0 ? 0 : std::min(count, (state.file->size() - state.place) / size);
        std::memcpy(to, state.file->data() + state.place, taken * size);
        state.place += taken * size;
        return taken;
    }
    static int Seek(void* context, ogg_int64_t offset, int origin) {
        State& state = *static_cast<State*>(context);
        const auto size = static_cast<ogg_int64_t>(state.file->size());
        const ogg_int64_t base = origin == SEEK_SET ? 0 : origin == SEEK_END ? size : ogg_int64_t(state.place);
        // Keeps the place between 0 and the size, which the unsigned subtraction in ReadBytes
        // relies on. The end itself is allowed, as the library seeks there to learn the length.
        if (base + offset < 0 || base + offset > size) return -1;
        state.place = static_cast<std::size_t>(base + offset);
        return 0;
    }
    static long Tell(void* context) { return static_cast<long>(static_cast<State*>(context)->place); }
};

VorbisStream::VorbisStream(std::shared_ptr<const std::string> file) : state(std::make_unique<State>()) {
    state->file = std::move(file);
    // There is no close callback, since the shared pointer frees the file.
    const ov_callbacks callbacks{State::ReadBytes, State::Seek, nullptr, State::Tell};
    if (::ov_open_callbacks(state.get(), &state->vorbis, nullptr, 0, callbacks) != 0)
        throw DataError("this is not an Ogg Vorbis file");
    if (ChannelCount() > 2 || FrameCount() <= 0) throw DataError("a clip needs one or two channels and some samples");
}

VorbisStream::~VorbisStream() = default;

int VorbisStream::ChannelCount() const {
    return ::ov_info(&state->vorbis, -1)->channels;
}

int VorbisStream::SampleRate() const {
    return static_cast<int>(::ov_info(&state->vorbis, -1)->rate);
}

std::int64_t VorbisStream::FrameCount() const {
    return ::ov_pcm_total(&state->vorbis, -1);
}

std::vector<std::int16_t> VorbisStream::Read(std::int64_t firstFrame, int frameCount) {
    // Reading on from the last place needs no seek, which would cost extra work.
    if (::ov_pcm_tell(&state->vorbis) != firstFrame && ::ov_pcm_seek(&state->vorbis, firstFrame) != 0) return {};

    std::vector<std::int16_t> samples(std::size_t(frameCount) * ChannelCount());
    const std::size_t wanted = samples.size() * sizeof(std::int16_t);
    std::size_t filled = 0;
    // One call gives only a part of what is wanted, so it is repeated until the samples are full.
    while (filled < wanted) {
        constexpr int IsBigEndian = std::endian::native == std::endian::big;
        int link = 0;
        const long count = ::ov_read(&state->vorbis, reinterpret_cast<char*>(samples.data()) + filled,
                                     static_cast<int>(wanted - filled), IsBigEndian, 2, 1, &link);
        // A gap in the data, after which more may follow. It is negative too, so it must be tested
        // before the line that gives up.
        if (count == OV_HOLE) continue;
        if (count <= 0) break;
        filled += static_cast<std::size_t>(count);
    }
    // Without this, a short read would end in zeros that play as silence.
    samples.resize(filled / sizeof(std::int16_t));
    return samples;
}

}  // namespace Engine
