/*
 * Loads the player's heroes into the inventory.
 */
namespace Brimoth;

public sealed class WWWGetCharacters : WWWData<GetCharactersReq, GetCharactersAck>
{
    public static void Ack(GetCharactersAck ack)
    {
        // Once the heroes are loaded, a further answer is ignored, so that the list is not added a
        // second time.
        if (!Inventory._char.IsLoaded)
        {
            (Inventory._char.IsLoading, Inventory._char.IsLoaded) = (false, true);
            Inventory.Add(ack._chars);
        }
    }

    protected override void Ack(GetCharactersReq req, GetCharactersAck ack) => Ack(ack);
}

public sealed class GetCharactersReq : ReqParam;

public sealed class GetCharactersAck : AckParam
{
    public List<Character> _chars = [];
}
