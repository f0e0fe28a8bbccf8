namespace Brimoth;

/// <summary>Confirms the next fame of an active skill, which adds a bonus and may change its mana cost.</summary>
public sealed class PopupSkillFameUp() : PopupSkillFameStep(ReachedText, NotReachedText)
{
    private const int ReachedText = 21105;
    private const int NotReachedText = 21106;
    private const int ManaText = 21107;
    private const int SameManaText = 21108;

    public override void InitPopup(int skillId)
    {
        base.InitPopup(skillId);
        var mana = TableManager.Require<DesignSkill>().Require(skillId)._needMP;
        var isSame = Fame._plusNeedMp == NextFame._plusNeedMp;
        Node.SetText("MPDescription", isSame ? SameManaText : ManaText, mana + Fame._plusNeedMp, mana + NextFame._plusNeedMp);
        Node.Require<RowList>("HaveDescription").Fill(
            NextFame._contentsFunctionData, (line, bonus) => line.SetText("", TableManager.GetContentsFunctionDesc(bonus)));
    }
}
