namespace Brimoth;

/// <summary>A screen with products, which a purchase may change.</summary>
public interface IShopScreen
{
    /// <param name="Init">Other products are to be shown, as after a step of a chain: the cards are made anew.</param>
    void UpdateUI(bool Init);
}
