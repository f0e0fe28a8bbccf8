namespace Brimoth;

/// <summary>
/// A sound of the battle, in one take or some: "SE_Hit", "SE_Hit_2" and so on. No two blows sound the same, and a crowd's are thinned out.
/// </summary>
public sealed class BattleSE
{
    /// <summary>Seconds before it sounds again.</summary>
    private const float Pause = 0.1f;

    /// <summary>Blows that follow each other so fast are a crowd's.</summary>
    private const float CrowdSeconds = 0.45f;

    private const float PitchRange = 0.09f;
    private const float LeastVolume = 0.65f;

    /// <summary>Its own, since the game's draws must not depend on what is heard.</summary>
    private readonly Random _variation = new(Seed: 1);

    private double _lastTime = double.NegativeInfinity;

    /// <summary>How many have come in one go.</summary>
    private int _crowd;
    private int _take;

    private BattleSE(List<Engine.Sound> takes) => Takes = takes;

    public List<Engine.Sound> Takes { get; }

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

    /// <summary>Call it for each blow: it leaves out what comes too soon, and every second one of a crowd.</summary>
    public bool IsDue()
    {
        var seconds = Time.Now - _lastTime;
        if (seconds < Pause)
        {
            return false;
        }

        _lastTime = Time.Now;
        _crowd = seconds < CrowdSeconds ? _crowd + 1 : 0;
        return _crowd < 2 || _crowd % 2 != 0;
    }

    /// <summary>Never the same take twice running.</summary>
    public void Play(AudioSource source, float volume)
    {
        _take = (_take + (Takes.Count > 2 ? _variation.Next(1, Takes.Count) : 1)) % Takes.Count;
        source.PlayOnce(Takes[_take], volume * float.Lerp(LeastVolume, 1, _variation.NextSingle()), 1 + (PitchRange * ((2 * _variation.NextSingle()) - 1)));
    }
}
