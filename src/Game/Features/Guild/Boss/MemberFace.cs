namespace Brimoth;

/// <summary>The card that stands for a member in a list of scores.</summary>
public static class MemberFace
{
    public static void Add(Node parent, int characterId, int legendId) => ItemCharacterCard.Add(
        parent, TableManager.Require<DesignLegend>().GetData(legendId)?._characterId is > 0 and var look ? look : characterId);
}
