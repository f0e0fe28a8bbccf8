namespace Brimoth;

/// <summary>The community of the Korean players: opens it over the game, and knows whether it is open.</summary>
public sealed class NaverGameManager : KeptService<NaverGameManager>
{
    /// <summary>Seconds from the start of the service until it can open something.</summary>
    private const float _invokeDelay = 0.3f;

    /// <summary>Seconds after which an opening that nobody confirmed is given up.</summary>
    private const float CallTimeout = 5;

    private OpenType _openType;
    private int _linkId;
    private float _lastDeltaTime;

    public enum State
    {
        destroy = 0,
        init = 1,
        call = 2,
        opened = 3,
        closed = 4,
    }

    public enum OpenType
    {
        Home = 0,
        Board = 1,
        Feed = 2,
    }

    public string LoungeId { get; set; } = "Vorlen_Quist";

    public State currentState { get; private set; }

    private static ICommunityService Community => DeviceServices.Current.Community;

    public void GoHome() => Go(OpenType.Home, 0);

    public void GoBoard(int boardId) => Go(OpenType.Board, boardId);

    public void GoFeed(int feedId) => Go(OpenType.Feed, feedId);

    /// <summary>Dropped while the community opens or is open.</summary>
    private void Go(OpenType type, int id)
    {
        Log.WarningFormat("NaverGameManager.Go{0} - {1}", type, currentState);
        if (currentState is State.call or State.opened)
        {
            return;
        }

        var delay = currentState == State.destroy ? _invokeDelay : 0;
        Init();
        ChangeState(State.call);
        (_openType, _linkId) = (type, id);
        Invoke(Open, delay);
    }

    public void Init()
    {
        if (currentState == State.destroy)
        {
            ChangeState(State.init);
            Community.Start(LoungeId, OnOpenedEvent, OnClosedEvent);
        }
    }

    private void Open()
    {
        Community.Show(_openType, _linkId);
        (_openType, _linkId) = (OpenType.Home, 0);
    }

    public void Close()
    {
        if (currentState != State.destroy)
        {
            CancelInvoke(Open);
            ChangeState(State.destroy);
            Community.End();
        }
    }

    /// <summary>The community closes when sleep mode ends.</summary>
    protected override void OnCreate() => SleepMode.Instance.Changed += isAsleep =>
    {
        if (!isAsleep)
        {
            Close();
        }
    };

    protected override void OnUpdate()
    {
        if (currentState == State.call && (_lastDeltaTime += Time.RealDelta) >= CallTimeout)
        {
            ChangeState(State.closed);
        }
    }

    private void OnOpenedEvent() => ChangeState(State.opened);

    private void OnClosedEvent() => ChangeState(State.closed);

    private void ChangeState(State state)
    {
        Log.Normal($"NaverGameManager.ChangeState {currentState} ==> {state}");
        if (currentState != state)
        {
            currentState = state;
            _lastDeltaTime = 0;
        }
    }
}
