namespace Brimoth;

/// <summary>A loader for the calls that a screen needs before it opens. Add them right after <see cref="WWWLoader.Init"/>.</summary>
public sealed class WWWPopupLoader : WWWLoader
{
    public void Add(WWWData www) => _LoadDataList.Add(www);

    public void AddAsync(WWWData www) => _asyncLoadDataList.Add(www);

    protected override void AddData() => _LoadDataList.Clear();

    protected override void AddAsyncData() => _asyncLoadDataList.Clear();
}
