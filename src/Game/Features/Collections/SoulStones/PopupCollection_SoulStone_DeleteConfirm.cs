namespace Brimoth;

/// <summary>Asks before a soul stone is deleted.</summary>
public sealed class PopupCollection_SoulStone_DeleteConfirm : PopupBase
{
    public void InitPopup(SoulStone soulStone)
    {
        SoulStoneCard.AddDesignId(Node.Require("SoulStonePosition"), soulStone._designId);
        Node.SetText("Name", Texts.ItemName(soulStone._designId));
        Node.OnClick("Yes", button => Delete(soulStone, button));
    }

    /// <summary>A merged stone keeps its index, and a merge may have been on its way when the player was asked.</summary>
    private void Delete(SoulStone shown, UIButton button)
    {
        if (SoulStoneManager.Instance.GetData(shown._idx)?._designId != shown._designId)
        {
            Close();
        }
        else if (!WebConnector.IsReq<WWWMergeSoulStone>())
        {
            WebConnector.Add<WWWDeleteSoulStone>().Send(req => req._soulStones = [shown], button);
        }
    }
}
