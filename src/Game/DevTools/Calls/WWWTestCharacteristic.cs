/*
 * Sets the level of one characteristic or of all, stores the answer and refreshes what depends on
 * it.
 */
namespace Brimoth;

public sealed class WWWTestCharacteristic : DevCall<TestCharacteristicReq, TestCharacteristicAck>
{
    protected override void Apply(TestCharacteristicReq req, TestCharacteristicAck ack)
    {
        // Both All (-1) and ResetAll (-2) are negative and replace the list. An id such as 5 sets
        // only the answer's first record, and an empty answer sets none.
        if (req._id < 0)
        {
            CharacteristicManager.Instance.SetList(ack._list, contentsFunctionDataUpdate: true);
        }
        else if (ack._list is [var changed, ..])
        {
            CharacteristicManager.Instance.SetCharacteristic(changed, contentsFunctionDataUpdate: true);
        }

        UpgradeManager.Instance.UpdateContentsFunction();
        SceneDirector.GetCurScene()?.UpdateTopUI();
    }
}

public sealed class TestCharacteristicReq : ReqParam
{
    // In place of an id
    public const int All = -1;
    public const int ResetAll = -2;

    public int _id;
    public int _level;
}

public sealed class TestCharacteristicAck : AckParam
{
    public List<CharacteristicData> _list = [];
}
