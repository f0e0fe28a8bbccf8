namespace Brimoth;

/// <summary>Confirms destroying a treasure, which frees its place and refunds the cost of its levels.</summary>
public sealed class PopupCollection_TreasureDestroyConfirm : PopupBase
{
    public void InitPopup(int treasureId)
    {
        var treasure = TreasureManager.Instance.GetTreasure(treasureId);
        var refund = TreasureManager.Instance.LevelUpPrice(treasureId);

        // A treasure at level 1 refunds nothing, which is shown as 0 of its next level's material.
        var materials = refund.Count > 0 ? refund : treasure?.GetDesignTreasureLevel()?.Next()?._needItem;
        var itemId = materials?.Keys.LastOrDefault() ?? 0;
        TreasureCard.Add(Node.Require("CardPosition"), treasureId, treasure?._level ?? 0);
        Node.SetText("Name", TableManager.Require<DesignTreasure>().Require(treasureId).name);
        if (Node.SetActive("Cost", itemId > 0))
        {
            Node.SetAmount("Cost", itemId, refund.GetValueOrDefault(itemId));
        }

        Node.OnClick("OK", button => WebConnector.Add<WWWSellTreasure>().Send(req => req._treasureId = treasureId, button));
    }
}
