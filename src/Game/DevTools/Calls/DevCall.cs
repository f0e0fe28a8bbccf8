namespace Brimoth;

/// <summary>A call of the developer's screens. Its answer closes them and brings the game up to date.</summary>
public abstract class DevCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected virtual void Apply(TReq req, TAck ack) { }

    protected sealed override void Ack(TReq req, TAck ack)
    {
        PopupManager.Find<PopupDevelopTestInput>()?.Close();
        PopupManager.Find<PopupDevelopTest>()?.Close();
        Apply(req, ack);
    }

    /// <summary>For a change that the answer doesn't carry. The calls of the login leave the bonuses to its end.</summary>
    protected static void Reload<TLoad>() where TLoad : WWWData, new()
    {
        var call = WebConnector.Add<TLoad>();
        call._callBack = static _ => UpdateBonuses();
        call.Req();
    }

    /// <summary>For a change that reaches beyond one manager.</summary>
    protected static void UpdateBonuses()
    {
        Global.Instance.UpdateAllContentsFunctions();
        MainScene.CurrentBattle?.RefreshSkills();
        UpdateInventory();
    }

    protected static void ForgetSaves(List<int> types)
    {
        types.ForEach(Global.Instance._gameData.RemoveClientSave);
        SceneDirector.ChangeScene(SceneNames.Main, SceneDirector.LoadingType.Fade);
    }
}
