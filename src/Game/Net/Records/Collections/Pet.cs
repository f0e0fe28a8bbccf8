/*
 * Holds the level of one pet and finds its rows; the level row needs the design row's levelUpType
 * and is null without it.
 */
namespace Brimoth;

/// <summary>An owned pet.</summary>
public sealed class Pet
{
    public int _designId;
    public int _level;

    public DesignPet.Data? GetDesignPet() => TableManager.Get<DesignPet>()?.GetData(_designId);

    public DesignPetLevel.Data? GetDesignPetLevel() =>
        GetDesignPet() is { } row ? TableManager.Get<DesignPetLevel>()?.GetData(row.levelUpType, _level) : null;
}
