/*
 * Learns, levels, locks and equips skills, raises their fame, and levels masteries. Each rule
 * works on the account's own records, changes them in place and answers with them. Skills.Owned
 * finds a skill's record or refuses, and Skills.Progress joins that record with its design row to
 * give the prices and caps of the next step. The fame of active skills adds up to a bonus level,
 * which LearnSkill requires. Prices are paid before the level or fame they buy goes up.
 */
namespace Brimoth.GameServer;

public static class Skills
{
    /// <summary>
    /// Returns the account's record itself, so what a rule changes on it is stored.
    /// </summary>
    public static Skill Owned(Call call, int skillId) =>
        call.Account.Get<GetSkillAck>()._skillList.Find(skill => skill._skillId == skillId) ?? throw new Refusal(Texts.NotOwned);

    /// <summary>
    /// Needs a skill whose id has a design row; LearnSkill checks that before it adds one.
    /// </summary>
    public static SkillProgress Progress(Skill skill) =>
        SkillProgress.Of(Call.Table<DesignCharacterSkill>().FindSkillId(skill._skillId)!, skill.level, skill.fame);

    /// <summary>The fame of all active skills opens better ones.</summary>
    public static int BonusLevel(Call call)
    {
        // Passive or other categories add nothing, however much fame they have.
        var points = call.Account.Get<GetSkillAck>()._skillList
            .Where(skill => Progress(skill).Row._category == DesignCharacterSkill.Data.Category.Active)
            .Sum(skill => Progress(skill).Fame);
        // Points that reach no row give bonus level 0.
        return Call.Table<DesignSkillBonusLevel>().GetLevel(points)?.level ?? 0;
    }
}

/// <summary>
/// Adds a skill at level 1 for its price, once its design row exists and the bonus level is high
/// enough.
/// </summary>
public sealed class LearnSkill : Rule<LearnSkillReq, LearnSkillAck>
{
    protected override LearnSkillAck Answer(Call call, LearnSkillReq request)
    {
        var skills = call.Account.Get<GetSkillAck>()._skillList;
        if (Call.Table<DesignCharacterSkill>().FindSkillId(request._skillId) is not { } row
            || Skills.BonusLevel(call) < row._needSkillBonusLevel)
        {
            throw new Refusal(Texts.Closed);
        }

        // Keeps one record per skill id, which the lookups by id rely on.
        if (skills.Exists(skill => skill._skillId == request._skillId))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(row._needItem);
        skills.Add(new() { _skillId = request._skillId, level = 1 });
        return new() { _skill = skills[^1] };
    }
}

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class LevelUpSkill : Rule<LevelUpSkillReq, LevelUpSkillAck>
{
    protected override LevelUpSkillAck Answer(Call call, LevelUpSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        // A level below the stored one means the client is behind; an equal one passes and costs
        // nothing.
        if (request._level < skill.level)
        {
            throw Refusal.OutOfStep;
        }

        // From stored level 3 to a sent 5, the steps for 3 and 4 are paid. Progress is rebuilt on
        // each pass because the price depends on the level just reached.
        for (; skill.level < request._level; skill.level++)
        {
            // No price for the next level means the client asks for more than the skill can reach.
            call.Purse.PayStep(Skills.Progress(skill).NextLevelPrice ?? throw Refusal.OutOfStep);
        }

        return new() { _skill = skill };
    }
}

/// <summary>At its top level a skill gains fame, and behind the last fame it breaks its limit.</summary>
public sealed class FameUpSkill : Rule<FameUpSkillReq, FameUpSkillAck>
{
    protected override FameUpSkillAck Answer(Call call, FameUpSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        var progress = Skills.Progress(skill);
        // Limit break levels count towards the cap: with a maximum of 100, level 95 plus 5
        // qualifies and 94 plus 5 doesn't. A missing price means there is no further fame.
        if (progress.Level + progress.LimitBreakLevel < progress.MaxLevel || progress.NextFamePrice is not { } price)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(price);
        skill.fame++;
        return new() { _skill = skill };
    }
}

/// <summary>Stores the ten presets of one kind.</summary>
public sealed class EquipSkill : Rule<EquipSkillReq, EquipSkillAck>
{
    protected override EquipSkillAck Answer(Call call, EquipSkillReq request)
    {
        var skills = call.Account.Get<GetSkillAck>();
        var owned = skills._skillList.Select(skill => skill._skillId).ToHashSet();
        foreach (var preset in request._skillEquipList)
        {
            // Slots are matched by number, and a slot the account doesn't have is skipped.
            if (skills._skillEquipList.Find(other => other._slot == preset._slot) is { } stored)
            {
                // No more ids are taken than the stored preset holds, and unowned ones turn into 0
                // so that the rest keep their positions.
                stored._skillIds = [.. preset._skillIds.Take(stored._skillIds.Count).Select(id => owned.Contains(id) ? id : 0)];
            }
        }

        return new() { _skillEquipList = skills._skillEquipList };
    }
}

/// <summary>
/// Sets the lock to the state sent rather than flipping it, so repeating the request changes
/// nothing.
/// </summary>
public sealed class LockSkill : Rule<LockSkillReq, LockSkillAck>
{
    protected override LockSkillAck Answer(Call call, LockSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        skill._isLock = request._isLock;
        return new() { _skillList = [skill] };
    }
}

/// <summary>The request holds the level before.</summary>
public sealed class LevelUpMastery : Rule<LevelUpMasteryReq, LevelUpMasteryAck>
{
    protected override LevelUpMasteryAck Answer(Call call, LevelUpMasteryReq request)
    {
        var records = call.Account.Get<GetMasteryAck>()._masterys;
        var record = records.Find(other => other._designId == request._mastery._designId);
        // The next level is counted from the account's record, with none counting as 0; a missing
        // row for it ends the climb.
        if (Call.Table<DesignMastery>().GetData(request._mastery._designId) is not { } row
            || Call.Table<DesignMasteryLevel>().GetLevelData(row.levelupType, (record?._level ?? 0) + 1) is not { } next)
        {
            throw new Refusal(Texts.TopLevel);
        }

        // The mastery's own conditions only ask whether others have a level at all, while the page
        // rule gets the levels themselves.
        if (!MasteryRules.IsActive(row.id, id => LevelOf(id) > 0) || !MasteryRules.IsPageUsable(row.page, LevelOf))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(next._needItem);
        // The first level creates the record at 0, and the increment below makes it 1.
        if (record is null)
        {
            record = new() { _designId = row.id };
            records.Add(record);
        }

        record._level++;
        return new() { _mastery = record };

        int LevelOf(int id) => records.Find(other => other._designId == id)?._level ?? 0;
    }
}
