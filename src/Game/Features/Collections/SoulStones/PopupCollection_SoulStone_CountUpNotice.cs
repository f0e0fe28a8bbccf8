namespace Brimoth;

/// <summary>A banner that announces that a new kind of soul stone has raised the board's capacity.</summary>
public sealed class PopupCollection_SoulStone_CountUpNotice : PopupCelebration
{
    private const int RoomText = 821013;

    /// <param name="designId">What <see cref="SoulStoneManager.Gain"/> returns.</param>
    public static void OpenIfAny(int designId)
    {
        if (designId > 0)
        {
            PopupManager.Open<PopupCollection_SoulStone_CountUpNotice>().InitPopup(designId);
        }
    }

    public void InitPopup(int designId)
    {
        var room = TableManager.Require<DesignSoulStone>().Require(designId).plusMaxSlot;
        SoulStoneCard.AddDesignId(Subject, designId);
        CelebrateAndClose(Texts.ItemName(designId), Texts.Format(RoomText, room));
    }
}
