namespace Brimoth.GameServer;

/// <summary>At the level cap of his grade a hero rises to the next one.</summary>
public sealed class UpGradeCharacter : Rule<UpGradeCharacterReq, UpGradeCharacterAck>
{
    protected override UpGradeCharacterAck Answer(Call call, UpGradeCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        if (HeroRules.NextGradePrice(hero) is not { } price)
        {
            throw new Refusal(Texts.TopLevel);
        }

        if (!HeroRules.IsReadyForGrade(hero))
        {
            throw new Refusal(Texts.Closed);
        }

        call.Purse.Pay(price);
        hero._grade++;
        return new() { _chars = [hero] };
    }
}
