/*
 * Resolves the table rows of a hero or monster, collects its own bonuses, lists its skills and
 * copies it. GetDesignCharacter is the root: when the design id has changed it drops the cached
 * rows and bonuses, so the cached level and grade lookups call it first. Own bonuses are gathered
 * on demand from the row, the enchant slots and the potentials, then grouped by stat and kept
 * until a flag is reset. Code that changes what the bonuses depend on has to reset that flag and
 * clear the factor cache.
 */
using System.Text.Json.Serialization;

namespace Brimoth;

/// <summary>Rows, own bonuses, skills and copies of a hero or monster.</summary>
public sealed partial class Character
{
    /// <summary>
    /// GetContentsFunctionList hands out this very list and refills it in place, so callers must
    /// not change it or keep it as a snapshot.
    /// </summary>
    private readonly List<ContentsFunctionData> _baseContentsFunction = [];
    /// <summary>
    /// The same bonuses grouped by stat, rebuilt together with the list above.
    /// </summary>
    private readonly Dictionary<int, List<ContentsFunctionData>> _dicBaseContentsFunction = [];
    private DesignCharacter.Data? _designData;
    private DesignCharacterLevel.Data? _designCL;
    /// <summary>
    /// Grade and level for which _designCL was looked up; a mismatch makes the row stale.
    /// </summary>
    private (int Grade, int Level) _designCLKey;
    private DesignCharacterUpgrade.Data? _designCU;
    private int _prevGrade;
    private bool _isInitBaseContentsFunction;
    private FactorCache? _cache;
    /// <summary>
    /// A new object counts as a player's hero, so whoever creates a monster has to set _isUser to
    /// false.
    /// </summary>
    private bool _belongsToPlayer = true;

    /// <summary>A player's hero grows by its level's row and has the account's bonuses; a monster has neither.</summary>
    [JsonIgnore]
    public bool _isUser
    {
        get => _belongsToPlayer;
        set
        {
            // Factors are dropped on a real change alone, since setting the same value again
            // leaves them valid.
            if (_belongsToPlayer != value)
            {
                _belongsToPlayer = value;
                _cache?.Clear();
            }
        }
    }

    /// <summary>Skills that the stage gives its monsters.</summary>
    [JsonIgnore]
    public List<int> _addSkills { get; private set; } = [];

    /// <summary>Shown in the collection's book.</summary>
    [JsonIgnore]
    public bool _isBook { get; set; }

    /// <summary>The skin worn, or 0.</summary>
    [JsonIgnore]
    public int _legendId { get; set; }

    /// <summary>Null for the signed-in player.</summary>
    internal IBonusOwner? Owner { get; set; }

    /// <summary>
    /// Created on first use. The clearing code uses the field with ?. instead, so it doesn't create
    /// a cache just to empty it.
    /// </summary>
    internal FactorCache Cache => _cache ??= new();

    // ---- Rows. Each is null when the table has none.

    public DesignCharacter.Data? GetDesignCharacter()
    {
        // Also true while nothing is cached, so an id without a row is looked up and reported
        // again on each call.
        if (_designData?._id != _designId)
        {
            // Has to come before the assignment, because it sets _designData to null as well.
            ClearCaches();
            _designData = TableManager.Get<DesignCharacter>()?.GetData(_designId);
            if (_designData is null)
            {
                MissingRows.Report("hero", _designId);
            }
        }

        return _designData;
    }

    public DesignActor.Data? GetDesignActor() => GetDesignCharacter()?.GetDesignActor();

    public DesignCharacterAttribute.Data? GetDesignCharacterAttribute() =>
        TableManager.Get<DesignCharacterAttribute>()?.GetData(GetAttribute());

    public DesignCharacterFame.Data? GetDesignCharacterFame() => TableManager.Get<DesignCharacterFame>()?.GetData(GetFame());

    public DesignCharacterType.Data? GetDesignCharacterType() =>
        TableManager.Get<DesignCharacterType>()?.GetData(GetDesignCharacter()?._type ?? 0);

    public DesignCharacterNation.Data? GetDesignCharacterNation() => TableManager.Get<DesignCharacterNation>()?.GetData(GetNation());

    public DesignCharacterAttackType.Data? GetDesignCharacterAttackType() =>
        TableManager.Get<DesignCharacterAttackType>()?.GetData(GetDesignCharacter()?._attackType ?? 0);

    public DesignCharacterGroundType.Data? GetDesignCharacterGroundType() =>
        TableManager.Get<DesignCharacterGroundType>()?.GetData(GetGroundType());

    /// <summary>
    /// Features without a row are left out, so the list can be shorter than the row's.
    /// </summary>
    public List<DesignCharacterFeature.Data> GetDesignCharacterFeature() =>
        [.. (GetDesignCharacter()?._feature ?? []).Select(id => TableManager.Get<DesignCharacterFeature>()?.GetData(id))
            .OfType<DesignCharacterFeature.Data>()];

    public DesignCharacterGrade.Data? GetDesignCharacterGrade() => TableManager.Get<DesignCharacterGrade>()?.GetData(GetGrade());

    public DesignCharacterLevel.Data? GetDesignCharacterLevel()
    {
        // Must run before the check: it clears _designCL when the design has changed. Otherwise
        // another hero's row would be returned if grade and level happen to be equal.
        var row = GetDesignCharacter();
        if (_designCL is null || _designCLKey != (GetGrade(), _level))
        {
            _designCLKey = (GetGrade(), _level);
            _designCL = row is null ? null : TableManager.Get<DesignCharacterLevel>()?.GetData(row._levelUpType, GetGrade(), _level);
        }

        return _designCL;
    }

    public DesignCharacterUpgrade.Data? GetDesignCharacterUpgrade()
    {
        var row = GetDesignCharacter();
        // The level plays no part here, so a level-up keeps this row while a new grade replaces
        // it.
        if (_designCU is null || _prevGrade != GetGrade())
        {
            _prevGrade = GetGrade();
            _designCU = row is null ? null : TableManager.Get<DesignCharacterUpgrade>()?.GetData(row._upgradeType, GetGrade());
        }

        return _designCU;
    }

    public DesignCharacterEnchant.Data? GetDesignCharacterEnchant() => FindEnchant(_enchantLevel);

    /// <summary>
    /// Null once there is no row for a further level; IsEnchant and GetPayableSlots take that as
    /// nothing left to do.
    /// </summary>
    public DesignCharacterEnchant.Data? GetDesignCharacterEnchantNext() => FindEnchant(_enchantLevel + 1);

    // ---- Plain values of the rows

    public override string GetName() => Texts.Get(GetDesignCharacter()?._name ?? 0);

    public int GetFame() => GetDesignCharacter()?._fame ?? 0;

    public int GetAttribute() => GetDesignCharacter()?._attribute ?? 0;

    public int GetNation() => GetDesignCharacter()?._nation ?? 0;

    public DesignCharacter.Data.GroundType GetGroundType() => GetDesignCharacter()?._groundType ?? 0;

    public int GetTargetOrder() => GetDesignCharacter()?._targetOrder ?? 0;

    public List<int> GetAttackGroundType() => GetDesignCharacter()?._attackGroundType ?? [];

    public float GetMoveSpeedBase() => GetDesignCharacter()?._moveSpeed ?? 0;

    public float GetScale() => GetDesignActor()?._resourceData._scale ?? 1;

    public float GetEffectScale() => GetDesignActor()?._effectScale ?? 1;

    public float GetSize() => GetDesignActor()?._boxSizeX ?? 0;

    // ---- Own bonuses

    /// <summary>Those of the row, of the filled enchant slots and of the potentials.</summary>
    public List<ContentsFunctionData> GetContentsFunctionList()
    {
        // Notices a changed design id by itself. A change of the enchant level, the slots or the
        // potentials goes unseen until the flag is reset.
        if (_isInitBaseContentsFunction && _designData?._id == _designId)
        {
            return _baseContentsFunction;
        }

        var row = GetDesignCharacter();
        // Set after GetDesignCharacter, which may clear the caches and with them this flag; set
        // earlier, it could be lost and the list rebuilt on the next call.
        _isInitBaseContentsFunction = true;
        _baseContentsFunction.Clear();
        if (row is not null)
        {
            _baseContentsFunction.AddRange(row._contentsFunctionData);
            // Goes one level beyond the current one for slots already filled there. At level 2 of
            // 5 it visits 1 to 3, at level 5 of 5 it stops at 5.
            for (var level = 1; level <= ClampEnchantLevel(_enchantLevel + 1); level++)
            {
                AddEnchantSlots(level);
            }

            // Takes the potentials from the owner, or from the signed-in player when there is
            // none. It has to precede GetMagicList, which reads the list filled here.
            SetMagics((Owner ?? Global.Instance).GetMagicIdList(_designId));
            foreach (var magic in GetMagicList())
            {
                _baseContentsFunction.AddRange(magic._contentsFunctionData);
            }
        }

        BonusSum.Group(_baseContentsFunction, _dicBaseContentsFunction);
        // Factors calculated from the former list are no longer valid.
        _cache?.Clear();
        return _baseContentsFunction;
    }

    /// <summary>Those for one stat; null when there are none.</summary>
    public List<ContentsFunctionData>? GetContentsFunctionList(int functionType)
    {
        // Called for its effect: it brings the groups up to date before they are read.
        GetContentsFunctionList();
        return _dicBaseContentsFunction.TryGetValue(functionType, out var found) && found.Count > 0 ? found : null;
    }

    /// <summary>The bonuses for completed enchant levels, which all heroes of the player share.</summary>
    public List<ContentsFunctionData> GetEnchantContentsFunctionList() =>
        [.. Enumerable.Range(1, ClampEnchantLevel(_enchantLevel)).SelectMany(level => FindEnchant(level)?._contentsFunction ?? [])];

    /// <summary>The level, or the highest there is.</summary>
    private int ClampEnchantLevel(int level) => Math.Clamp(
        level, 0, TableManager.Get<DesignCharacterEnchant>()?.GetMax(GetDesignCharacter()?._enchantType ?? 0) ?? 0);

    private DesignCharacterEnchant.Data? FindEnchant(int level) =>
        GetDesignCharacter() is { } row ? TableManager.Get<DesignCharacterEnchant>()?.GetData(row._enchantType, level) : null;

    private void AddEnchantSlots(int level)
    {
        if (FindEnchant(level) is not { } enchant)
        {
            return;
        }

        // Limited by the number of bonuses too, so that the index below stays within the list when
        // a row has fewer bonuses than slots.
        for (var slot = 1; slot <= Math.Min(SlotCount(enchant), enchant._needItemContentsFunction.Count); slot++)
        {
            // A completed level counts with all its slots, as _equip describes the next level;
            // there a slot counts once it is filled.
            if (level <= _enchantLevel || IsEquip(slot))
            {
                _baseContentsFunction.Add(enchant._needItemContentsFunction[slot - 1]);
            }
        }
    }

    /// <summary>
    /// A row that needs fewer goods than the usual number of slots has fewer slots.
    /// </summary>
    private static int SlotCount(DesignCharacterEnchant.Data row) =>
        Math.Min(DesignCharacterEnchant._equipSlot, row._needItemType.Count);

    // ---- Enchanting

    /// <summary>Whether the slot is filled; slots count from 1.</summary>
    public bool IsEquip(int index) => index > 0 && index <= _equip.Count && _equip[index - 1];

    /// <summary>All slots of the next level are filled.</summary>
    public bool IsEnchant() => GetDesignCharacterEnchantNext() is { } next && Enumerable.Range(1, SlotCount(next)).All(IsEquip);

    /// <summary>There is something to do on the enchant screen.</summary>
    public bool IsEnchantAlarm() => IsEnchant() || GetPayableSlots().Any();

    /// <summary>The empty slots for whose goods the player has enough.</summary>
    public IEnumerable<int> GetPayableSlots() => GetDesignCharacterEnchantNext() is { } next
        ? Enumerable.Range(1, SlotCount(next)).Where(slot => !IsEquip(slot) && CheckConsume.CheckConsumeResult([next.GetPrice(slot)]))
        : [];

    // ---- Skills and potentials

    /// <summary>The skills in a battle. The monsters of waves have only those of their stage.</summary>
    public List<DesignSkill.Data> GetSkillList(bool isUser, DesignWorld.Data? designWorld)
    {
        // Goes by the parameter, not by _isUser. Without a world the hero's own skills count,
        // since null is not the waves mode. Skills added by the stage follow the own ones in
        // either case.
        var own = isUser || designWorld?.Rules.Mode != WorldRules.ModeKind.Waves ? SkillRow()?._skill ?? [] : [];
        return [.. own.Concat(_addSkills).Select(id => TableManager.Get<DesignSkill>()?.GetData(id)).OfType<DesignSkill.Data>()];
    }

    /// <summary>
    /// Counts from 0 and gives null outside the list. It reads the hero's own row, whereas
    /// GetSkillList prefers the skin's.
    /// </summary>
    public DesignSkill.Data? GetSkill(int index) =>
        GetDesignCharacter()?._skill is { } skills && index >= 0 && index < skills.Count
            ? TableManager.Get<DesignSkill>()?.GetData(skills[index]) : null;

    /// <summary>That of the skin worn, if it brings skills of its own.</summary>
    private DesignCharacter.Data? SkillRow() =>
        TableManager.Get<DesignLegend>()?.GetData(_legendId) is { } skin
        && TableManager.Get<DesignCharacter>()?.GetData(skin._characterId) is { _skill.Count: > 0 } row
            ? row
            : GetDesignCharacter();

    public void SetMagicList(List<int> ids)
    {
        SetMagics(ids);
        // Bonuses gathered with the former potentials are stale, so the next query has to rebuild
        // them.
        _isInitBaseContentsFunction = false;
        _cache?.Clear();
    }

    public List<DesignCharacterMagic.Data> GetMagicList() =>
        [.. _magicList.Select(id => TableManager.Get<DesignCharacterMagic>()?.GetData(id)).OfType<DesignCharacterMagic.Data>()];

    private void SetMagics(List<int> ids)
    {
        // Compares references: given its own list, clearing first would empty the source before it
        // is copied.
        if (ids != _magicList)
        {
            _magicList.Clear();
            _magicList.AddRange(ids);
        }
    }

    // ---- Copies

    public override Character Copy()
    {
        var copy = new Character();
        Copy(copy);
        return copy;
    }

    /// <summary>The target stays whose it is, and keeps its lists.</summary>
    public void Copy(Character target)
    {
        CopyTo(target);
        target._level = _level;
        // The contents are copied into the target's own lists, so later changes to one hero don't
        // reach the other.
        Fill(target._equip, _equip);
        Fill(target._addSkills, _addSkills);
        Fill(target._magicList, _magicList);
        // Comes last, as the target's cached rows and bonuses still belong to its former values.
        target.ClearCaches();

        static void Fill<T>(List<T> to, List<T> from)
        {
            // Source and target must be different heroes: copying one onto itself would empty its
            // lists here.
            to.Clear();
            to.AddRange(from);
        }
    }

    /// <summary>Invalidates the cached rows and bonuses.</summary>
    private void ClearCaches()
    {
        _designData = null;
        _designCL = null;
        _designCU = null;
        // The bonus lists keep their old contents until the next query refills them.
        _isInitBaseContentsFunction = false;
        _cache?.Clear();
    }
}
