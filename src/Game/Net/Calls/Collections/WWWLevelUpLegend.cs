namespace Brimoth;

public sealed class WWWLevelUpLegend : WWWData<LevelUpLegendReq, LevelUpLegendAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    /// <summary>The client has applied the levels already.</summary>
    protected override void Ack(LevelUpLegendReq req, LevelUpLegendAck ack)
    {
        Gain(ack);
        MainScene.CurrentBattle?.RefreshSkills();
    }
}

public sealed class LevelUpLegendReq : ReqParam
{
    public int _legendId;

    /// <summary>As the client holds it after its own level-ups.</summary>
    public int _level;
}

public sealed class LevelUpLegendAck : GoodsAck
{
    public Legend _legend = new();
}
