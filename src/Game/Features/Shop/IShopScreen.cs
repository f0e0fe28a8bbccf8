namespace Brimoth;

/// <summary>A screen with products, which a purchase may change.</summary>
public interface IShopScreen
{
    /// <param name="Init">Rebuilds the cards, for when the list of products has changed, as after a step of a chain.</param>
    void UpdateUI(bool Init);
}
