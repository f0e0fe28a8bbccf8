namespace Brimoth;

/// <summary>How damage becomes points: a power below 1 keeps the scores of weak and strong heroes on one scale.</summary>
public readonly record struct BossScore(double Power, double Multiplier)
{
    public static BossScore Of(DesignStage.Data stage) =>
        new(TableManager.Require<DesignGameConfig>().GetGameConfigDouble("bossScoreScaleValue"), stage._pointMultiply);

    public static BossScore Of(DesignWorld.Data world) => new(world._bossScoreScaleValue, world._pointMultiply);

    public double Points(double damage) => Math.Pow(damage, Power) * Multiplier;
}
