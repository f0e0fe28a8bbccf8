/*
 * Raises a mastery and stores the state that the server returns, not the one sent. A mastery can
 * bear on several skills, so the battle refreshes them all instead of a single one.
 */
namespace Brimoth;

public sealed class WWWLevelUpMastery : WWWData<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override void Ack(LevelUpMasteryReq req, LevelUpMasteryAck ack)
    {
        MasteryManager.Instance.Set(ack._mastery, contentsFunctionDataUpdate: true);
        Gain(ack);
        MainScene.CurrentBattle?.RefreshSkills();
        PopupManager.Find<PopupSkill>()?.Ack(SkillViewBase.AckState.LevelUpMastery, ack._mastery._designId);
    }
}

public sealed class LevelUpMasteryReq : ReqParam
{
    /// <summary>As it was before.</summary>
    public Mastery _mastery = new();
}

public sealed class LevelUpMasteryAck : GoodsAck
{
    public Mastery _mastery = new();
}
