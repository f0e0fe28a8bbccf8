namespace Brimoth;

/// <summary>What each rank of a world's ranking pays.</summary>
public sealed class PopupRankingRewardList : PopupRankingTiersBase
{
    public void Init(DesignWorld.Data designWorld)
    {
        Node.SetText("WorldLabel", designWorld._name);
        Node.SetActive("StaticLabel", designWorld._worldMapType != DesignWorld.Data.WorldMapType.WorldBoss);
        ShowTiers(designWorld._rankingGroup);
    }
}
