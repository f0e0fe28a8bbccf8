namespace Brimoth.Engine;

/// <summary>Plays sounds. The desktop has one for the sound card; without one the game runs silently.</summary>
public interface ISoundOutput
{
    /// <summary>Starts a sound and returns a token for the calls below.</summary>
    object? Play(Sound sound, float volume, bool loop);

    void SetVolume(object? token, float volume);

    void Pause(object? token);

    void Resume(object? token);

    void Stop(object? token);
}
