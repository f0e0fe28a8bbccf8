namespace Brimoth;

public sealed class WWWUpEnchantCharacter : WWWData<UpEnchantCharacterReq, UpEnchantCharacterAck>;

public sealed class UpEnchantCharacterReq : ReqParam
{
    public Character _char = new();
}

public sealed class UpEnchantCharacterAck : AckParam
{
    public List<Character> _chars = [];
}
