namespace Brimoth;

/// <summary>What the rules of the shop's tables ask about the player; client and server each have their own.</summary>
public interface IShopState
{
    int TeamLevel { get; }

    bool IsActiveWorld(int worldId);

    bool IsSoldOut(DesignShop.Data shop);

    bool IsBuySkillBonusLevel(DesignShop.Data shop);

    /// <summary>How often the product was bought in its current period.</summary>
    int GetBuyCount(int shopId);

    bool IsGachaActive();

    /// <summary>The bonus event that now applies to the product.</summary>
    DesignPurchaseAdditionalEvent.Data? GetAdditionalEvent(DesignShop.Data shop);

    /// <summary>The text of a hero skill as the player has it, or as a new one.</summary>
    string GetSkillDescription(int skillId);
}
