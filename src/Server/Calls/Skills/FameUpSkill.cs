namespace Brimoth.GameServer;

/// <summary>At its top level a skill gains fame, and behind the last fame it breaks its limit.</summary>
public sealed class FameUpSkill : Rule<FameUpSkillReq, FameUpSkillAck>
{
    protected override FameUpSkillAck Answer(Call call, FameUpSkillReq request)
    {
        var skill = Skills.Owned(call, request._skillId);
        var progress = Skills.Progress(skill);
        if (progress.Level + progress.LimitBreakLevel < progress.MaxLevel || progress.NextFamePrice is not { } price)
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(price);
        skill.fame++;
        return new() { _skill = skill };
    }
}
