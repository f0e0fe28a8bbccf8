namespace Brimoth.Engine;

/// <summary>A sound by name. Nothing of its file is read before somebody plays it or asks for its length.</summary>
public sealed class Sound(string name, Func<Stream> open, Func<float> length)
{
    private float? _seconds;

    public string Name { get; } = name;

    /// <summary>Known without a sound card.</summary>
    public float Seconds => _seconds ??= length();

    public bool IsVorbis { get; init; }

    /// <summary>The file's bytes: Ogg Vorbis or WAV.</summary>
    public Stream Open() => open();

    /// <summary>What the sound output caches for this sound.</summary>
    public object? Handle { get; set; }
}
