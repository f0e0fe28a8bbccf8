/*
 * Changes the account's skills: a reserved id wipes them and gives those of a new account again,
 * otherwise Set applies the request to each row that Choose and the category let through.
 */
namespace Brimoth.GameServer;

/// <summary>Sets level and fame of owned skills, unchecked; learning takes in the others too.</summary>
public sealed class TestSkill : DevRule<TestSkillReq, TestSkillAck>
{
    protected override TestSkillAck Change(Call call, TestSkillReq request)
    {
        if (request._skillId == TestSkillReq.ResetAll)
        {
            call.Account.Reset<GetSkillAck>();
            NewAccount.GiveSkill(call.Account);
            return new();
        }

        var rows = Choose(Call.Table<DesignCharacterSkill>()._data, row => row._skillId, request._skillId, TestSkillReq.All);
        // A category below 1 switches this filter off.
        foreach (var row in rows.Where(row => request._category < 1 || (int)row._category == request._category))
        {
            Set(call.Account.Get<GetSkillAck>()._skillList, row._skillId, request);
        }

        return new();
    }

    private static void Set(List<Skill> skills, int skillId, TestSkillReq request)
    {
        if (request._type == TestSkillReq.Type.Learn && !skills.Exists(other => other._skillId == skillId))
        {
            skills.Add(new() { _skillId = skillId, level = 1 });
        }

        // A skill still not owned at this point is passed over, as only Learn adds one.
        if (skills.Find(other => other._skillId == skillId) is { } skill)
        {
            // A negative number keeps the present value. A level of 0 becomes 1, while a fame of 0
            // is stored as it is.
            skill.level = request._level < 0 ? skill.level : Math.Max(1, request._level);
            skill.fame = request._fame < 0 ? skill.fame : request._fame;
        }
    }
}
