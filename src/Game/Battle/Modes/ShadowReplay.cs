namespace Brimoth;

/// <summary>
/// Replays another player's run against the world boss: the damage grows in steps to its recorded total, and the hero dies when
/// the run ended. His skills are only for show.
/// </summary>
public sealed class ShadowReplay(ShadowUser user, BattleObjectHero hero, float timeLimit)
{
    private const float _SHADOW_UPDATE_TIME = 0.5f;

    private readonly ShadowSkills _skills = new(user, hero);
    private float _lifeTime;
    private float _updateScoretime;

    public double Score { get; private set; }

    /// <summary>True when the score may have changed.</summary>
    public bool Step(float seconds)
    {
        if (hero._isDeath)
        {
            return false;
        }

        _lifeTime += seconds;
        if (user._deathTime < timeLimit && _lifeTime >= user._deathTime)
        {
            hero.Kill();
            Score = user._score;
            return true;
        }

        _skills.Step(seconds);
        return AddScore(seconds);
    }

    private bool AddScore(float seconds)
    {
        if ((_updateScoretime += seconds) < _SHADOW_UPDATE_TIME)
        {
            return false;
        }

        // A run of no length has all of its damage in one step.
        _updateScoretime -= _SHADOW_UPDATE_TIME;
        var steps = Math.Max(1, user._deathTime / _SHADOW_UPDATE_TIME);
        Score = Math.Min(Score + (Math.Max(0, user._score) / steps), user._score);
        return true;
    }
}
