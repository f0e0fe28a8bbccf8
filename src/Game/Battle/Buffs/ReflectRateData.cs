namespace Brimoth;

/// <summary>A reflection that never returns more than the reflecting unit's full hit points.</summary>
public sealed class ReflectRateData : ReflectData
{
    public override double GetDamage(double damage, double hpMax) => Math.Min(hpMax * (damage / hpMax * _value), hpMax);
}
