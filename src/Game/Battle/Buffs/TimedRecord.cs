namespace Brimoth;

/// <summary>A state that a skill puts on a unit for some seconds, and that acts on opponents within a distance.</summary>
public abstract class TimedRecord
{
    public DesignSkill.Data? _designSkill;
    public float _time;
    public float _distance;

    public bool IsActive() => _time > Countdown.RoundingError;

    public void Start(DesignSkill.Data skill, float time, float distance) => (_designSkill, _time, _distance) = (skill, time, distance);

    /// <summary>Counts down; true when the record ran out in this step.</summary>
    public bool Update(float deltaTime)
    {
        if (!IsActive())
        {
            return false;
        }

        _time -= deltaTime;
        if (IsActive())
        {
            return false;
        }

        Clear();
        return true;
    }

    public virtual void Clear() => (_designSkill, _time, _distance) = (null, 0, 0);
}
