/*
 * Loads the heroes' potentials into the character magic manager; the static Ack applies an answer
 * without its request.
 */
namespace Brimoth;

public sealed class WWWGetCharacterMagic : WWWData<GetCharacterMagicReq, GetCharacterMagicAck>
{
    public static void Ack(GetCharacterMagicAck ack) => Global.Instance._characterMagicManager.SetMagicList(ack.characterMagics);

    protected override void Ack(GetCharacterMagicReq req, GetCharacterMagicAck ack) => Ack(ack);
}

public sealed class GetCharacterMagicReq : ReqParam;

public sealed class GetCharacterMagicAck : AckParam
{
    /// <summary>
    /// One flat list across heroes: an entry names its hero in characterID and its place in
    /// positionNo.
    /// </summary>
    public List<GetCharacterMagicAck.CharacterMagic> characterMagics = [];

    /// <summary>A potential of a hero.</summary>
    public struct CharacterMagic
    {
        public int designID;
        public int characterID;
        public byte positionNo;
        public bool isLocked;
    }
}
