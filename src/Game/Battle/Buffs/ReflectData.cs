namespace Brimoth;

/// <summary>Sends a share of each hit back to the attacker.</summary>
public class ReflectData : TimedRecord
{
    public float _value;

    public virtual double GetDamage(double damage, double hpMax) => _value * damage;

    public override void Clear()
    {
        base.Clear();
        _value = 0;
    }
}
