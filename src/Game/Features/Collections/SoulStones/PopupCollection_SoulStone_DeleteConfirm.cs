namespace Brimoth;

/// <summary>Asks before a soul stone is deleted.</summary>
public sealed class PopupCollection_SoulStone_DeleteConfirm : PopupBase
{
    public void InitPopup(SoulStone soulStone)
    {
        SoulStoneCard.AddDesignId(Node.Require("SoulStonePosition"), soulStone._designId);
        Node.SetText("Name", Texts.ItemName(soulStone._designId));
        Node.OnClick("Yes", button => WebConnector.Add<WWWDeleteSoulStone>().Send(req => req._soulStones = [soulStone], button));
    }
}
