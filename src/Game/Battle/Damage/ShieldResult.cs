namespace Brimoth;

/// <summary>A hit after the shields: the count shield takes it whole, else the HP shield takes what it can.</summary>
/// <param name="Damage">What is left for the hit points.</param>
/// <param name="Absorbed">What the HP shield took.</param>
public readonly record struct ShieldResult(double Damage, double Absorbed = 0, bool UsedCount = false)
{
    public static ShieldResult Of(double damage, int shieldCount, double shieldHP) =>
        shieldCount >= 1 ? new(0, UsedCount: true)
        : shieldHP <= 0 ? new(damage)
        : shieldHP > damage ? new(0, Absorbed: damage)
        : new(damage - shieldHP, Absorbed: shieldHP);
}
