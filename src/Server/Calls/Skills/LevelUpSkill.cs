namespace Brimoth.GameServer;

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class LevelUpSkill : Rule<LevelUpSkillReq, LevelUpSkillAck>
{
    protected override LevelUpSkillAck Answer(Call call, LevelUpSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        if (request._level < skill.level)
        {
            throw Refusal.OutOfStep;
        }

        for (; skill.level < request._level; skill.level++)
        {
            call.Purse.PayStep(Skills.Progress(skill).NextLevelPrice ?? throw Refusal.OutOfStep);
        }

        return new() { _skill = skill };
    }
}
