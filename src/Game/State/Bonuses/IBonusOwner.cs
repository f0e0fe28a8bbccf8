namespace Brimoth;

/// <summary>Whose heroes share bonuses: the signed-in player, or an account of the server.</summary>
public interface IBonusOwner
{
    /// <summary>Up to date.</summary>
    BonusSum Bonuses { get; }

    /// <summary>The potentials of a hero, by its design.</summary>
    List<int> GetMagicIdList(int characterId);
}
