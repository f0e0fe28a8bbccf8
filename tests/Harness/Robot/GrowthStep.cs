namespace Brimoth.Harness;

/// <summary>What a step of growth costs and gains.</summary>
/// <param name="Item">The scarcest part of the price.</param>
/// <param name="Days">How long that takes to earn.</param>
/// <param name="Strength">The gain in fights, in percent.</param>
/// <param name="Loot">The same for gold, experience and finds.</param>
public sealed record GrowthStep(string Name, int Item, double Days, double Strength, double Loot)
{
    public double StrengthPerDay => Strength / Days;

    public double LootPerDay => Loot / Days;
}
