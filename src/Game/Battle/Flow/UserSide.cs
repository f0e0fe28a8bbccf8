/*
 * Fields and removes the units that fight for the player, all of them built on pooled
 * BattleObjectHero instances. UserSummon is the full path: it dismisses the old hero, summons a
 * new one, then gives him weapon and passive skills, moves the focus and brings the pets.
 * RefreshUser takes that path only when the figure has to change, and otherwise updates the hero
 * in place. The hero and the shadow users stand in Units, while pets live in their own dictionary
 * and skill summons are only returned to the caller. ShadowUserSummon appends to Units and then
 * lines up whoever is found there, so the hero has to be summoned before it.
 */
using System.Collections.Immutable;
using System.Numerics;
using LegendCategory = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>Brings the player's hero, his pets, the shadow users and skill summons onto the field, and keeps them up to date.</summary>
public sealed class UserSide(BattleData battle)
{
    /// <summary>Where the party stands against the world boss, in the order of its positions.</summary>
    private static readonly Vector3[] _formation =
        [new(-120, -340, 0), new(-240, -380, 0), new(-150, -420, 0), new(-200, -460, 0), new(-100, -500, 0)];

    /// <summary>
    /// Read once, when the object is built. A later change of battle._designStage, such as
    /// BattlePattern makes with each wave, does not move the starting point.
    /// </summary>
    private readonly Vector3 _userPos = new(battle._designStage._startingPositionX, battle._designStage._startingPositionY, 0);
    /// <summary>
    /// Keyed by the pet id of the loadout, so a pet has one unit here even if its id appears in two
    /// slots; the later slot wins.
    /// </summary>
    private readonly Dictionary<int, BattleObjectHero> _petList = [];

    /// <summary>
    /// Each change puts a new array in place, so a caller that is looping over the old one is not
    /// disturbed. UserSummon inserts the hero at index 0, ahead of the shadow users.
    /// </summary>
    public ImmutableArray<BattleObjectBase> Units { get; private set; } = [];

    public BattleObjectHero? Hero { get; private set; }

    public Dictionary<int, BattleObjectHero>.ValueCollection Pets => _petList.Values;

    /// <summary>The character row that supplies a hero's look: that of the worn legend, else the hero's own.</summary>
    public static int LookId(int characterId, int legendId) => FindLegend(legendId)?._characterId ?? characterId;

    /// <summary>The look of the player's hero; 0 without a hero.</summary>
    public static int PlayerLookId() => LookId(
        PartyManager.Instance.GetCurrentPartyBattleCharacter()?._designId ?? 0, LegendManager.Instance.GetLegendEquip(LegendCategory.Normal));

    /// <inheritdoc cref="BattleData.UserSummon"/>
    public void UserSummon(bool isContinueHPMP)
    {
        // Continuing needs a hero to continue from; without one nothing is summoned. The check
        // stands first so that PlayerCharacter does not log an error in that case.
        if ((isContinueHPMP && Hero is null) || PlayerCharacter() is not { } character)
        {
            return;
        }

        // Read first: the pool may hand out the same unit again.
        var kept = isContinueHPMP && Hero is { } old ? new { Hp = old._hp / old._hpMax, Mp = old._mp / old._mpMax, old.Position } : null;
        DismissHero();
        Hero = Summon(character, kept?.Position ?? _userPos);
        Units = Units.Insert(0, Hero);
        if (kept is not null)
        {
            // HP and MP carry over as shares, since the new maximum may differ: 300 of 1200 is
            // 0.25, which gives 400 of 1600. The cap at 1 keeps a value above the old maximum from
            // overfilling the new one.
            Hero._hp = Math.Min(kept.Hp, 1) * Hero._hpMax;
            Hero._mp = Math.Min(kept.Mp, 1) * Hero._mpMax;
            Hero.UpdateHP();
        }

        // These steps read Hero, so they must follow its assignment. A newly summoned unit has no
        // weapon or passive skills from this class until they run.
        RefreshUserEquip();
        UpdatePassiveSkillInfo();
        battle.UserFocus();
        PetSummon();
    }

    public void Remove(BattleObjectHero unit)
    {
        Units = Units.Remove(unit);
        if (unit == Hero)
        {
            Hero = null;
        }
    }

    public void RefreshUser()
    {
        if (Hero is null || PlayerCharacter() is not { } character)
        {
            return;
        }

        // PlayerCharacter has just written the worn legend into the character, so the wanted look
        // is compared with the row that the unit carries. Putting on a legend with another
        // character row therefore leads to a new unit, while one with the same look is only
        // refreshed.
        if (Hero._character._designId == character._designId && Hero._designCharacter._id == LookId(character._designId, character._legendId))
        {
            Hero.SetCharacter(character);
            Hero.UpdateHP();
        }
        else
        {
            // A unit keeps the figure and the attacks that it was made with.
            UserSummon(isContinueHPMP: true);
        }
    }

    public void RefreshUserEquip()
    {
        if (Hero is not null)
        {
            var weaponItemId = EquipmentManager.Instance.GetEquipmentEquipItemId(DesignEquipment.Data.Slot.Weapon);
            SetWeapon(Hero, weaponItemId, LegendManager.Instance.GetLegendEquip);
        }
    }

    /// <summary>
    /// Skill ids for which no Skill is found are dropped by OfType. Without a hero the list is not
    /// even built.
    /// </summary>
    public void UpdatePassiveSkillInfo() =>
        Hero?.InitPassiveSkill([.. SkillManager.Instance.GetPassiveSkillIds().Select(SkillManager.Instance.GetSkill).OfType<Skill>()]);

    /// <summary>Other players' heroes, who fight beside the player against the world boss.</summary>
    public void ShadowUserSummon()
    {
        if (battle.Rules.Mode != WorldRules.ModeKind.WorldBoss)
        {
            return;
        }

        var party = WorldBossManager.Instance;
        // Appends without removing earlier shadows, so a second call on the same field would
        // double them.
        Units = Units.AddRange(party._shadowUserList.Values.Select(SummonShadow));
        foreach (var (index, position) in party._worldBossUserPosition.Index())
        {
            // A position whose unit is not in Units is skipped, but still uses up its place in the
            // formation. From index 5 on, ElementAtOrDefault yields (0, 0, 0).
            FindAt(position)?.SetPosition(_formation.ElementAtOrDefault(index));
        }

        battle.UserFocus();
    }

    /// <summary>Makes the pets on the field those of the loadout. One that stays learns its new slot and level.</summary>
    public void PetSummon()
    {
        var loadout = EquipManager.Instance.GetLastEquip(Equip.eType.Pet)._equips
            .Take(EquipManager.EQUIP_COUNT_PET).Select(id => (int)id).ToList();
        // Copied to a list first, because the loop removes entries from the dictionary whose keys
        // it compares.
        foreach (var id in _petList.Keys.Except(loadout).ToList())
        {
            _petList[id].Kill();
            _petList.Remove(id);
        }

        foreach (var (slot, id) in loadout.Index())
        {
            // A skipped id keeps its slot number: with ids 7, 8, 9 and no data for 8, pet 9 still
            // gets slot 2.
            if (PetManager.Instance.GetData(id) is not { } pet || pet.GetDesignPet() is not { } row)
            {
                continue;
            }

            if (!_petList.TryGetValue(id, out var unit))
            {
                _petList[id] = SummonPet(row, pet._level, slot);
            }
            else if (unit._petSummonData?._petLevel != pet._level)
            {
                unit.SetPetSummon(slot, row, pet._level);
            }
            else
            {
                unit.ChangePetSummonIndex(slot);
            }
        }
    }

    /// <summary>A copy of a unit that carries one of its skills around for a while.</summary>
    public BattleObjectHero UserSkillSummon(BattleObjectHero hero, Vector3 position, float summonTime, bool isShadowUser)
    {
        // The copy gets its own Character, so changes to it leave the hero's alone. Join comes
        // before Init, which reads the fields that Join sets; buffs, hit time and duration are
        // applied to the initialized unit.
        var copy = hero._character.Copy();
        (copy._isUser, copy._legendId) = (hero._character._isUser, hero._character._legendId);
        var unit = battle._heroPool.FindUserSkillPool(copy._designId).Join(battle, hero._respawnIndex, isShadowUser: isShadowUser);
        unit.Init(copy, position, battle._renderTarget, 0, isSkillSummon: true, isPetSummon: false);
        unit._buffCondition.CopySummonUserBuff(hero);
        unit._hitTime = hero._hitTime;
        unit.SetSkillSummon(summonTime);
        return unit;
    }

    private static DesignLegend.Data? FindLegend(int legendId) => TableManager.Require<DesignLegend>().GetData(legendId);

    private static Character? PlayerCharacter()
    {
        if (PartyManager.Instance.GetCurrentPartyBattleCharacter() is not { } character)
        {
            Log.Error("The party has no hero to fight with.");
            return null;
        }

        // Writes into the party's own character object, so that Summon and RefreshUser derive the
        // look from the legend worn now.
        character._legendId = LegendManager.Instance.GetLegendEquip(LegendCategory.Normal);
        return character;
    }

    /// <summary>Some legends hold no weapon, whatever is equipped.</summary>
    private static void SetWeapon(BattleObjectHero unit, int itemId, Func<LegendCategory, int> equippedLegend)
    {
        // The delegate lets the player and the shadow users share this method, each with their own
        // legends. A legend id without a row does not match the pattern, so the weapon shows.
        var hidesWeapon = FindLegend(equippedLegend(LegendCategory.Normal)) is { _isWeaponImg: false };
        unit.SetWeapon(hidesWeapon ? 0 : itemId, equippedLegend(LegendCategory.Weapon));
    }

    /// <summary>Returns the hero to the pool without the consequences of a death.</summary>
    private void DismissHero()
    {
        if (Hero is { } hero)
        {
            hero._isDeath = true;
            hero.Node.SetActive(false);
            Remove(hero);
        }
    }

    private BattleObjectHero? FindAt(int battlePosition) => Units.FirstOrDefault(unit => unit._respawnIndex == battlePosition) as BattleObjectHero;

    private BattleObjectHero Summon(Character character, Vector3 position, int battlePosition = 0, bool isPet = false)
    {
        // The pool is asked by look, not by character id, because a unit keeps the figure it was
        // made with. The position alone decides whether the unit counts as a shadow.
        var unit = battle._heroPool.FindPool(LookId(character._designId, character._legendId))
            .Join(battle, battlePosition, isShadowUser: battlePosition != WorldBossManager.PlayerPosition);
        unit.Init(character, position, battle._renderTarget, 0, isSkillSummon: false, isPet);
        return unit;
    }

    private BattleObjectHero SummonShadow(ShadowUser user)
    {
        var character = new Character { _designId = user._characterId, _legendId = user.GetEquipLegend(LegendCategory.Normal) };
        var unit = Summon(character, _userPos, user._battlePosition);
        SetWeapon(unit, user._weaponItemId, user.GetEquipLegend);
        unit.InitPassiveSkill(
            user._skills.FindAll(skill => skill.GetDesignCharacterSkill()?._category == DesignCharacterSkill.Data.Category.Passive));
        return unit;
    }

    private BattleObjectHero SummonPet(DesignPet.Data row, int level, int slot)
    {
        var unit = Summon(new Character { _designId = row.characterId }, _userPos, isPet: true);
        unit.SetPetSummon(slot, row, level);
        // Replaces the hero's starting point, so that a pet called in later appears near what the
        // player sees.
        unit.SetPosition(battle.GetViewCenterPos() + PetSummonData.PickOffset(slot));
        return unit;
    }
}
