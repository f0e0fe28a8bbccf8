namespace Brimoth.Engine;

/// <summary>Reads how long a sound file plays from its headers, without decoding it.</summary>
internal static class SoundLength
{
    private const int OggSampleRateOffset = 40;
    private const int OggSampleCountOffset = 6;
    private const int WavHeaderLength = 12;
    private const int ChunkHeaderLength = 8;
    private const int BytesPerSecondOffset = 16;

    /// <summary>In seconds. 0 for a damaged file, which is reported when it is played.</summary>
    public static float Of(ReadOnlySpan<byte> file) => file.StartsWith("OggS"u8) ? OfVorbis(file) : OfWav(file);

    /// <summary>The first page has the sample rate, the last one the sample count.</summary>
    private static float OfVorbis(ReadOnlySpan<byte> file)
    {
        var lastPage = file.LastIndexOf("OggS"u8);
        var sampleCountAt = lastPage + OggSampleCountOffset;
        return lastPage > 0 && file.Length > sampleCountAt + sizeof(long)
            ? BitConverter.ToInt64(file[sampleCountAt..]) / (float)BitConverter.ToInt32(file[OggSampleRateOffset..])
            : 0;
    }

    /// <summary>The format chunk has the bytes a second, the data chunk its length.</summary>
    private static float OfWav(ReadOnlySpan<byte> file)
    {
        var bytesPerSecond = 0;
        for (var at = WavHeaderLength; at + ChunkHeaderLength <= file.Length;)
        {
            var chunk = file[at..];
            var length = Math.Clamp(BitConverter.ToInt32(chunk[4..]), 0, chunk.Length - ChunkHeaderLength);
            if (chunk.StartsWith("fmt "u8))
            {
                bytesPerSecond = BitConverter.ToInt32(chunk[BytesPerSecondOffset..]);
            }
            else if (chunk.StartsWith("data"u8) && bytesPerSecond > 0)
            {
                return length / (float)bytesPerSecond;
            }

            // Chunks are padded to an even length.
            at += ChunkHeaderLength + length + (length % 2);
        }

        return 0;
    }
}
