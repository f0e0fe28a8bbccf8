namespace Brimoth;

public sealed class WWWLevelUpSkill : WWWData<LevelUpSkillReq, LevelUpSkillAck>
{
    public override bool IsGuarded => false;

    protected override bool ReportsSteps => true;

    /// <summary>The client has applied the levels already.</summary>
    protected override void Ack(LevelUpSkillReq req, LevelUpSkillAck ack)
    {
        Gain(ack);
        MainScene.CurrentBattle?.RefreshSkill(ack._skill);
    }
}

public sealed class LevelUpSkillReq : ReqParam
{
    public int _skillId;

    /// <summary>Packed, as the client holds it after its own level-ups.</summary>
    public int _level;
    public int _limitBreakLevel;
}

public sealed class LevelUpSkillAck : GoodsAck
{
    public Skill _skill = new();
}
