/*
 * Asks for a hero's data by id and adds no handling for the answer.
 */
namespace Brimoth;

public sealed class WWWCharacterData : WWWData<CharacterDataReq, CharacterDataAck>;

public sealed class CharacterDataReq : ReqParam
{
    public int _id;
}

public sealed class CharacterDataAck : AckParam;
