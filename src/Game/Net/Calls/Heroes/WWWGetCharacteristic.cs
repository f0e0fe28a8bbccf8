/*
 * Loads the characteristics into CharacteristicManager with the contents function update switched
 * off, whereas WWWLevelUpCharacteristic switches it on.
 */
namespace Brimoth;

public sealed class WWWGetCharacteristic : WWWData<GetCharacteristicReq, GetCharacteristicAck>
{
    public static void Ack(GetCharacteristicAck ack) => CharacteristicManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: false);

    protected override void Ack(GetCharacteristicReq req, GetCharacteristicAck ack) => Ack(ack);
}

public sealed class GetCharacteristicReq : ReqParam;

public sealed class GetCharacteristicAck : AckParam
{
    public List<CharacteristicData> _list = [];
}
