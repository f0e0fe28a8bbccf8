/*
 * Raises owned pets level by level to the levels in the request, paying for each step.
 */
namespace Brimoth.GameServer;

public sealed class LevelUpPet : Rule<LevelUpPetReq, LevelUpPetAck>
{
    protected override LevelUpPetAck Answer(Call call, LevelUpPetReq request)
    {
        Refusal.UnlessOpen(call.Stages.IsOpenPet());
        var answer = new LevelUpPetAck();
        foreach (var target in request._datas)
        {
            var pet = call.Account.Get<GetPetAck>()._datas.Find(other => other._designId == target._designId)
                ?? throw new Refusal(Texts.NotOwned);
            // A pet going from 3 to 5 pays twice. A target at or below its level costs nothing,
            // yet the pet is still answered.
            while (pet._level < target._level)
            {
                call.Purse.Pay(PetRules.GetLevelUpPrice(pet, call.Purse.Count) ?? throw new Refusal(Texts.TopLevel));
                pet._level++;
            }

            answer._datas.Add(pet);
        }

        return answer;
    }
}
