namespace Brimoth;

/// <summary>The player's way through each labyrinth that he has entered since the login.</summary>
public sealed class EventLabyrinthManager
{
    private const int FirstCell = 1;

    private readonly Dictionary<int, CalcEventLabyrinthData> _list = [];

    public void Init() => _list.Clear();

    public void SetData(List<EventLabyrinthData> list) => list.ForEach(SetData);

    public void SetData(EventLabyrinthData data) => MakeEmptyData(data._designId).SetData(data);

    public void SetRewardData(List<EventLabyrinthRewardData> rewardList) => rewardList.ForEach(SetRewardData);

    public void SetRewardData(EventLabyrinthRewardData rewardData) => MakeEmptyData(rewardData._designId).SetRewardData(rewardData);

    /// <summary>The labyrinth's state; one that is not known yet begins on its first floor.</summary>
    public CalcEventLabyrinthData MakeEmptyData(int designId) =>
        GetData(designId) ?? (_list[designId] = new(TableManager.Require<DesignLabyrinth>().Require(designId)));

    public CalcEventLabyrinthData? GetData(int designId) => _list.GetValueOrDefault(designId);

    /// <summary>The index of the cell on which the player stands.</summary>
    public int GetLastPosition(int designId) => GetData(designId) switch
    {
        { _pastRoad: [.., var last] } => last,
        { _designLabyrinthStage.startPosition: [var x, var y, ..] } => EventLabyrinthData.GetPositionIdx(x, y),
        _ => FirstCell,
    };
}
