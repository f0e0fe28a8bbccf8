/*
 * Loads the pets, calling Init on the manager before the list is set, so the order of the two
 * calls matters.
 */
namespace Brimoth;

public sealed class WWWGetPet : WWWData<GetPetReq, GetPetAck>
{
    public static void Ack(GetPetAck ack)
    {
        PetManager.Instance.Init();
        PetManager.Instance.SetData(ack._datas, contentsFunctionDataUpdate: false);
    }

    protected override void Ack(GetPetReq req, GetPetAck ack) => Ack(ack);
}

public sealed class GetPetReq : ReqParam;

public sealed class GetPetAck : AckParam
{
    public List<Pet> _datas = [];
    public PetEquip _equipData = new();
}
