namespace Brimoth;

/// <summary>Marks a unit as a pet.</summary>
public sealed class PetSummonData(int summonIndex, DesignPet.Data designPet, int petLevel)
{
    /// <summary>The slot in which it is worn.</summary>
    public int _summonIndex = summonIndex;

    public readonly int _petLevel = petLevel;
    public readonly DesignPet.Data _designPet = designPet;
    public readonly DesignCharacter.Data _designCharacter = TableManager.Get<DesignCharacter>()!.GetData(designPet.characterId)!;
}
