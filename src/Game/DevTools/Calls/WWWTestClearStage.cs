/*
 * Moves the stage progress or resets it, stores the stages of the answer and restarts the main
 * scene.
 */
namespace Brimoth;

public sealed class WWWTestClearStage : DevCall<TestClearStageReq, TestClearStageAck>
{
    protected override void Apply(TestClearStageReq req, TestClearStageAck ack)
    {
        var stages = StageManager.Instance;
        // Holds its own update back, as UpdateBonuses does that work right after, with the stages
        // in place.
        stages.SetStageList(ack._list, withClear: req._isReset, contentsFunctionDataUpdate: false);
        UpdateBonuses();

        // The server would refuse every fight on a stage that the reset has closed.
        if (req._isReset && !stages.IsOpenNormal(TableManager.Require<DesignStage>().GetData(stages._playStageId)))
        {
            stages.BackToFirstStage();
        }

        // Comes last, so that the scene starts with the new records and the stage chosen above.
        SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.Fade);
    }
}

public sealed class TestClearStageReq : ReqParam
{
    public bool _isReset;
    public int _worldId;
    public int _stage;
}

public sealed class TestClearStageAck : AckParam
{
    public List<Stage> _list = [];
}
