/*
 * Notes what would be heard instead of playing it. A sound's name is its token, so two plays of
 * one sound share a single entry in Playing.
 */
namespace Brimoth.Game.Tests;

/// <summary>Stands in for the sound card.</summary>
internal sealed class SoundRecorder : ISoundOutput
{
    /// <summary>Volume by name.</summary>
    public Dictionary<string, float> Playing { get; } = [];

    /// <summary>
    /// Grows with each Play only, so a test can tell a new start from a resumed sound.
    /// </summary>
    public List<(string Name, float Volume)> Started { get; } = [];

    public List<float> Pitches { get; } = [];

    public void Load(Engine.Sound sound) { }

    public object? Play(Engine.Sound sound, float volume, bool loop, float pitch = 1)
    {
        Pitches.Add(pitch);
        Started.Add((sound.Name, volume));
        Playing[sound.Name] = volume;
        return sound.Name;
    }

    public void SetVolume(object? token, float volume)
    {
        // A volume change must not bring a stopped sound back into Playing.
        if (Playing.ContainsKey((string)token!))
        {
            Playing[(string)token!] = volume;
        }
    }

    public void Pause(object? token) => Playing.Remove(token as string ?? "");

    /// <summary>
    /// Returns at the volume of its last start.
    /// </summary>
    public void Resume(object? token) => Playing[(string)token!] = Started.Last(sound => sound.Name == (string)token!).Volume;

    public void Stop(object? token) => Playing.Remove(token as string ?? "");
}
