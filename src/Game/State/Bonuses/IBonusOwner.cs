namespace Brimoth;

/// <summary>Whose heroes share bonuses: the signed-in player, or an account of the server.</summary>
public interface IBonusOwner
{
    /// <summary>The sum of the bonuses, brought up to date when it is read.</summary>
    BonusSum Bonuses { get; }

    /// <summary>The potentials of a hero, by its design.</summary>
    List<int> GetMagicIdList(int characterId);
}
