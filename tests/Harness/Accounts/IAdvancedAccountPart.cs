namespace Brimoth.Harness;

/// <summary>A feature's share of the advanced sample account. Found by reflection; runs after <see cref="AdvancedPlayer"/>.</summary>
public interface IAdvancedAccountPart
{
    void Fill(Call call);
}
