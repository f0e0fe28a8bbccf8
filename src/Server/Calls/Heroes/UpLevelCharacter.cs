namespace Brimoth.GameServer;

/// <summary>The client has applied the levels while the button was held: each of them is charged.</summary>
public sealed class UpLevelCharacter : Rule<UpLevelCharacterReq, UpLevelCharacterAck>
{
    protected override UpLevelCharacterAck Answer(Call call, UpLevelCharacterReq request)
    {
        var hero = Heroes.Owned(call, request._char);
        if (request._char._level < hero._level)
        {
            throw Refusal.OutOfStep;
        }

        for (; hero._level < request._char._level; hero._level++)
        {
            call.Purse.PayStep(HeroRules.NextLevelPrice(hero) ?? throw Refusal.OutOfStep);
        }

        return new() { _chars = [hero] };
    }
}
