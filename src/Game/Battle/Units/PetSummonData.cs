using System.Numerics;

namespace Brimoth;

/// <summary>Makes a unit a pet: it waits until its owner has gone too far or hides it, and then walks to a point near it.</summary>
public sealed class PetSummonData(int summonIndex, DesignPet.Data designPet, int petLevel)
{
    private const float ArrivalDistance = 10;
    private const int MinOffsetX = 60;
    private const int MaxOffsetX = 80;
    private const int MinOffsetY = 24;
    private const int MaxOffsetY = 40;

    /// <summary>A pet so near behind a hero only shows its ears beside his head.</summary>
    private static readonly Vector2 HeroSize = new(70, 100);

    /// <summary>The slot in which it is worn.</summary>
    public int _summonIndex = summonIndex;

    public readonly int _petLevel = petLevel;
    public readonly DesignPet.Data _designPet = designPet;
    public readonly DesignCharacter.Data _designCharacter = TableManager.Require<DesignCharacter>().Require(designPet.characterId);

    /// <summary>The pet is walking to its goal.</summary>
    private bool _randomPositionSetting;

    /// <summary>The goal, relative to the owner.</summary>
    private Vector3 _randomPositionOffset;

    /// <summary>A point near the owner. Each slot has a quadrant of its own, so that pets cover neither him nor each other.</summary>
    public static Vector3 PickOffset(int slot) => new(
        Util.Next(MinOffsetX, MaxOffsetX) * (slot % 2 == 0 ? -1 : 1), Util.Next(MinOffsetY, MaxOffsetY) * (slot < 2 ? -1 : 1), 0);

    public void PetMove(BattleObjectHero pet)
    {
        if (FindOwner(pet) is not { } owner)
        {
            pet.ChangeAnimation(UnitAnimation.Idle);
            return;
        }

        var leash = pet._battleData._battleCalcData._petPositionDistance;
        var distance = Vector3.Distance(pet.Position, owner.Position + _randomPositionOffset);
        if (!_randomPositionSetting && (distance > leash || IsHidden(pet.Position - owner.Position)))
        {
            _randomPositionSetting = true;
            _randomPositionOffset = PickOffset(_summonIndex);
        }

        if (!_randomPositionSetting)
        {
            pet.ChangeAnimation(UnitAnimation.Idle);
            return;
        }

        pet.Mover.WalkTo(owner.Position + _randomPositionOffset);
        if (distance < ArrivalDistance)
        {
            (_randomPositionSetting, _randomPositionOffset) = (false, Vector3.Zero);
        }
    }

    private static bool IsHidden(Vector3 apart) => MathF.Abs(apart.X) < HeroSize.X / 2 && apart.Y > 0 && apart.Y < HeroSize.Y;

    private static BattleObjectBase? FindOwner(BattleObjectHero pet)
    {
        foreach (var user in pet._battleData._userList)
        {
            if (user._isShadowUser == pet._isShadowUser && user._respawnIndex == pet._respawnIndex)
            {
                return user;
            }
        }

        return null;
    }
}
