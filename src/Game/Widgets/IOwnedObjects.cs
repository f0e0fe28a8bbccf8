namespace Brimoth;

/// <summary>What cards ask about the player's things.</summary>
public interface IOwnedObjects
{
    /// <summary>How many of an item the player has.</summary>
    long GetCount(int itemId);

    /// <summary>The owned hero of that design.</summary>
    Character? FindCharacter(int designId);
}
