namespace Brimoth;

/// <summary>The player's rank in the main ranking world, for the top bar. It is asked for at most once a minute.</summary>
public sealed class MyWorldBossRank : KeptService<MyWorldBossRank>
{
    /// <summary>Seconds between two requests that are not forced.</summary>
    private const int _updateFrame = 60;

    private const float ShowDelay = 0.01f;

    private double _lastUpdateTime = double.NegativeInfinity;
    private int _worldBossRank;

    /// <summary>Forgets the rank of the last account.</summary>
    public static void Forget() => DestroyInstance();

    public static int GetWorldId() => TableManager.GameConfig("mainRankingWorld", 0) is > 0 and var worldId
        ? worldId
        : TableManager.Require<DesignWorld>().GetWorldRankingFirst()?._id ?? 0;

    /// <summary>0 while it is unknown, and for a player without a rank.</summary>
    public int GetWorldBossRank() => _worldBossRank;

    public void ReqUpdateRank(bool isForce)
    {
        if (!isForce && Time.Now - _lastUpdateTime < _updateFrame)
        {
            Invoke(UpdateUI, ShowDelay);
            return;
        }

        _lastUpdateTime = Time.Now;
        var www = WebConnector.Add<WWWGetMyBossRanking>();
        www._callBack = _ =>
        {
            if (www.IsApplied)
            {
                SetBossRank(www.GetAck()._myRanking?._rank ?? 0);
            }
        };
        www.Send(req => req.worldId = GetWorldId());
    }

    public void SetBossRank(int myRank)
    {
        _worldBossRank = myRank;
        Invoke(UpdateUI, ShowDelay);
    }

    private void UpdateUI() => SceneDirector.GetCurScene()?.UpdateTopUI();
}
