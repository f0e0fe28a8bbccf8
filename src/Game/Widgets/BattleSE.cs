namespace Brimoth;

/// <summary>
/// A sound of the battle, in one take or some: "SE_Hit", "SE_Hit_2" and so on. No two blows sound the same, and of a crowd's only some
/// are heard.
/// </summary>
public sealed class BattleSE
{
    /// <summary>Seconds before it sounds again.</summary>
    private const float Pause = 0.1f;

    /// <summary>
    /// On average it sounds no more often, though two may follow each other at once: so each blow of the hero is heard, and few of a
    /// crowd's.
    /// </summary>
    private const float CrowdPause = 0.9f;

    private const float PitchRange = 0.09f;
    private const float LeastVolume = 0.65f;

    /// <summary>Its own, since the game's draws must not depend on what is heard.</summary>
    private readonly Random _variation = new(Seed: 1);

    private readonly List<Engine.Sound> _takes;
    private double _lastTime = double.NegativeInfinity;
    private double _spentUntil;
    private int _take;

    private BattleSE(List<Engine.Sound> takes) => _takes = takes;

    /// <summary>Null when there is no sound of that name.</summary>
    public static BattleSE? Find(string folder, string name)
    {
        List<Engine.Sound> takes = [];
        for (var clip = ResManager.GetAudioClip(folder, name); clip is not null;
            clip = ResManager.GetAudioClip(folder, FormattableString.Invariant($"{name}_{takes.Count + 1}")))
        {
            takes.Add(clip);
        }

        return takes.Count > 0 ? new BattleSE(takes) : null;
    }

    /// <summary>Call it for each blow: it leaves out those that come too soon.</summary>
    /// <param name="isCrowd">Of many that follow each other only some are heard.</param>
    public bool IsDue(bool isCrowd)
    {
        if (Time.Now < _lastTime + Pause || (isCrowd && _spentUntil > Time.Now + CrowdPause))
        {
            return false;
        }

        _lastTime = Time.Now;
        _spentUntil = Math.Max(_spentUntil, Time.Now) + CrowdPause;
        return true;
    }

    /// <summary>Never the same take twice running.</summary>
    public void Play(AudioSource source, float volume)
    {
        _take = (_take + (_takes.Count > 2 ? _variation.Next(1, _takes.Count) : 1)) % _takes.Count;
        var pitch = 1 + (PitchRange * ((2 * _variation.NextSingle()) - 1));
        source.PlayOnce(_takes[_take], volume * float.Lerp(LeastVolume, 1, _variation.NextSingle()), pitch);
    }
}
