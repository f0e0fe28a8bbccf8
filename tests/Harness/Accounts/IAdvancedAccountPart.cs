namespace Brimoth.Harness;

/// <summary>A feature's share of the advanced sample account. A new class is found by itself; it runs after <see cref="AdvancedPlayer"/>.</summary>
public interface IAdvancedAccountPart
{
    void Fill(Call call);
}
