namespace Brimoth.GameServer;

/// <summary>What the rules of heroes share.</summary>
public static class Heroes
{
    /// <summary>The account's own record of a hero that the client has sent.</summary>
    public static Character Owned(Call call, Character hero) =>
        call.Account.Get<GetCharactersAck>()._chars.Find(other => other._idx == hero._idx) ?? throw new Refusal(Texts.NotOwned);
}
