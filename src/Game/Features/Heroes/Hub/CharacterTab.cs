namespace Brimoth;

/// <summary>A page of the hero screen.</summary>
public abstract class CharacterTab : Component
{
    /// <summary>The items that the currency bar counts above this page.</summary>
    public virtual IEnumerable<int> Currencies => [];

    /// <summary>The page is chosen, or what the player owns has changed.</summary>
    public abstract void UpdateView();
}
