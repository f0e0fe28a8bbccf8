namespace Brimoth;

/// <summary>What a table rule asks of the hero that uses a row; client and server each have their own.</summary>
public interface IStatOwner
{
    /// <summary>The base value after all bonuses of that stat; the compared value is an item, skill or upgrade.</summary>
    double GetStat(int functionType, double baseValue, int compareValue, DesignStage.Data? stage = null);

    float GetAttackDistance();
}
