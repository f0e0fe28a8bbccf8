using System.Collections;

namespace Brimoth;

/// <summary>Sends calls one after another, then others all at once, and ends itself when all are answered.</summary>
public abstract class WWWLoader : Component
{
    protected readonly List<WWWData> _LoadDataList = [];
    protected readonly List<WWWData> _asyncLoadDataList = [];
    private int _ackCount;
    private bool _bFailed;

    public void Init()
    {
        AddData();
        AddAsyncData();
        CheckNetState();
    }

    protected virtual void AddData() { }

    protected virtual void AddAsyncData() { }

    protected virtual void CompletedLoad() { }

    /// <summary>A call of this loader was answered with success.</summary>
    internal void Ack() => _ackCount++;

    internal void OnFailed() => _bFailed = true;

    private void CheckNetState() => WebConnector.Check(EndCheckNet, isIndicator: false, isMsgBox: true);

    private void EndCheckNet() => StartRoutine(Load());

    private void AsyncReq()
    {
        foreach (var www in _asyncLoadDataList)
        {
            www._loader = this;
            www._async = true;
            www.Req();
        }
    }

    private IEnumerator Load()
    {
        var sent = 0;
        foreach (var www in _LoadDataList)
        {
            www._loader = this;
            sent += www.Req() ? 1 : 0;
            while (_ackCount < sent)
            {
                yield return null;
            }
        }

        AsyncReq();
        while (_asyncLoadDataList.Exists(static www => !www.IsDestroyed) || !WebConnector.GetClearState())
        {
            yield return null;
        }

        // After a failure the way back to the title scene takes this loader with it.
        while (_bFailed)
        {
            yield return null;
        }

        CompletedLoad();
        Node.Destroy();
    }
}
