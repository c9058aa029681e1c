/*
 * Encodes a whole sound in memory with LAME at a constant bit rate: set up, encode in one call,
 * flush, then trim the buffer.
 */
#include "Mp3.h"

#include <lame/lame.h>
#include <memory>
#include <stdexcept>

std::string encodeMp3(const std::vector<float>& samples, int rate, bool stereo)
{
    const std::unique_ptr<lame_global_flags, int (*)(lame_t)> lame(lame_init(), lame_close);
    lame_set_in_samplerate(lame.get(), rate);
    lame_set_out_samplerate(lame.get(), rate);
    // The input is paired even for a mono sound; LAME mixes it down.
    lame_set_num_channels(lame.get(), 2);
    lame_set_mode(lame.get(), stereo ? JOINT_STEREO : MONO);
    lame_set_brate(lame.get(), stereo ? 64 : 48);
    lame_set_quality(lame.get(), 7);
    lame_set_bWriteVbrTag(lame.get(), 0);
    if (lame_init_params(lame.get()) < 0)
        throw std::runtime_error("the sound can't be packed");

    const int frames = static_cast<int>(samples.size() / 2);
    // Leaves 1.25 bytes a frame plus a reserve for the flush: 44100 frames get 69525 bytes.
    std::string bytes(static_cast<std::size_t>(frames) * 5 / 4 + 14400, '\0');
    auto* out = reinterpret_cast<unsigned char*>(bytes.data());
    int size = lame_encode_buffer_interleaved_ieee_float(lame.get(), samples.data(), frames, out, static_cast<int>(bytes.size()));
    // A negative size is LAME's error code, so it skips the flush and ends in the throw below.
    if (size >= 0)
        size += lame_encode_flush(lame.get(), out + size, static_cast<int>(bytes.size()) - size);
    if (size <= 0)
        throw std::runtime_error("the sound can't be packed");
    bytes.resize(static_cast<std::size_t>(size));
    return bytes;
}
