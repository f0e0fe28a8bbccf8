/*
 * Finds an account's skills, works out their progress from the design table, and turns the fame of
 * active ones into a bonus level.
 */
namespace Brimoth.GameServer;

/// <summary>What the rules of skills share.</summary>
public static class Skills
{
    /// <summary>
    /// A skill the account lacks ends the call with a refusal, so callers need no null check.
    /// </summary>
    public static Skill Owned(Call call, int skillId) =>
        call.Account.Get<GetSkillAck>()._skillList.Find(skill => skill._skillId == skillId) ?? throw new Refusal(Texts.NotOwned);

    public static SkillProgress Progress(Skill skill) =>
        SkillProgress.Of(Call.Table<DesignCharacterSkill>().FindSkillId(skill._skillId)!, skill.level, skill.fame);

    /// <summary>The fame of all active skills opens better ones.</summary>
    public static int BonusLevel(Call call)
    {
        var points = call.Account.Get<GetSkillAck>()._skillList
            .Where(skill => Progress(skill).Row._category == DesignCharacterSkill.Data.Category.Active)
            .Sum(skill => Progress(skill).Fame);
        // Points for which the table has no row count as level 0.
        return Call.Table<DesignSkillBonusLevel>().GetLevel(points)?.level ?? 0;
    }
}
