/*
 * Draws new potentials for a hero: the goods are booked first, then the potentials are stored and
 * an open PopupPotential is told.
 */
namespace Brimoth;

public sealed class WWWAssignCharacterMagic : WWWData<AssignCharacterMagicReq, AssignCharacterMagicAck>
{
    protected override void Ack(AssignCharacterMagicReq req, AssignCharacterMagicAck ack)
    {
        Gain(ack.remainingItems, ack.remainingItemMonies);
        // Must come before the popup call, which passes just the hero's id and not the new
        // potentials.
        Global.Instance._characterMagicManager.SetMagic(req.characterID, ack.assignedCharacterMagics);
        PopupManager.Find<PopupPotential>()?.ChangePotential(req.characterID);
    }
}

public sealed class AssignCharacterMagicReq : ReqParam
{
    public int characterID;
}

public sealed class AssignCharacterMagicAck : AckParam
{
    public List<AssignCharacterMagicAck.CharacterMagic> assignedCharacterMagics = [];
    public List<Item> remainingItems = [];
    public List<ItemMoney> remainingItemMonies = [];

    /// <summary>A potential newly drawn.</summary>
    public struct CharacterMagic
    {
        public int designID;
        public byte positionNo;
    }
}
