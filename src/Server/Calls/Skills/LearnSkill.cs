/*
 * Adds a skill to the account at level 1 for the price in its table row.
 */
namespace Brimoth.GameServer;

public sealed class LearnSkill : Rule<LearnSkillReq, LearnSkillAck>
{
    protected override LearnSkillAck Answer(Call call, LearnSkillReq request)
    {
        var skills = call.Account.Get<GetSkillAck>()._skillList;
        // An unknown skill and too low a bonus level are refused alike.
        if (Call.Table<DesignCharacterSkill>().FindSkillId(request._skillId) is not { } row
            || Skills.BonusLevel(call) < row._needSkillBonusLevel)
        {
            throw new Refusal(Texts.Closed);
        }

        // This stands before the payment, so an owned skill is not charged again.
        if (skills.Exists(skill => skill._skillId == request._skillId))
        {
            throw new Refusal(Texts.AlreadyOwned);
        }

        call.Purse.Pay(row._needItem);
        skills.Add(new() { _skillId = request._skillId, level = 1 });
        // The last entry is the skill just added.
        return new() { _skill = skills[^1] };
    }
}
