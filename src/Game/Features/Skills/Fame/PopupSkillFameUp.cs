namespace Brimoth;

/// <summary>Confirms the next fame of an active skill, which adds a bonus and raises its mana cost.</summary>
public sealed class PopupSkillFameUp() : PopupSkillFameStep(ReachedText, NotReachedText)
{
    private const int ReachedText = 21105;
    private const int NotReachedText = 21106;
    private const int ManaText = 21107;

    public override void InitPopup(int skillId)
    {
        base.InitPopup(skillId);
        var mana = TableManager.Require<DesignSkill>().Require(skillId)._needMP;
        Node.SetText("MPDescription", ManaText, mana + Fame._plusNeedMp, mana + NextFame._plusNeedMp);
        Node.Require<RowList>("HaveDescription").Fill(
            NextFame._contentsFunctionData, (line, bonus) => line.SetText("", TableManager.GetContentsFunctionDesc(bonus)));
    }
}
