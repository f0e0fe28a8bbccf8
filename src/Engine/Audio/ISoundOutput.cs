namespace Brimoth.Engine;

/// <summary>Plays sounds. The desktop has one for the sound card; without one the game runs silently.</summary>
public interface ISoundOutput
{
    /// <summary>Reads a sound ahead of its first play, when nothing else is to be read.</summary>
    void Load(Sound sound);

    /// <summary>Starts a sound and returns a token for the calls below.</summary>
    /// <param name="pitch">1 as recorded, 2 an octave higher.</param>
    object? Play(Sound sound, float volume, bool loop, float pitch = 1);

    void SetVolume(object? token, float volume);

    void Pause(object? token);

    void Resume(object? token);

    void Stop(object? token);
}
