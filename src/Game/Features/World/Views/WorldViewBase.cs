namespace Brimoth;

/// <summary>Base of what a tab of the world map shows, and of the list of events.</summary>
public abstract class WorldViewBase : Component
{
    /// <summary>The list of a view that has one.</summary>
    protected RowList List => Node.Require<RowList>("List");

    /// <summary>Binds the buttons, and makes the list.</summary>
    public virtual void Init()
    {
        SceneDirector.BuildButtonMessage(Node, Message);
        MakeList();
    }

    /// <summary>Replaces all rows.</summary>
    public abstract void MakeList();

    /// <summary>Its tab was pressed.</summary>
    public virtual void EnterView() { }

    /// <summary>It is shown, and what it shows may have changed.</summary>
    public virtual void UpdateView() { }

    /// <summary>Sets its red dots; true when its tab needs one.</summary>
    public virtual bool UpdateNew() => false;

    public virtual bool Message(UIButton btn) => false;

    /// <summary>The player comes back from that stage.</summary>
    public virtual void InitSelect(int worldId, int stage) { }

    public virtual void UpdateLevelUp() { }

    /// <summary>The battle behind the map has cleared a stage.</summary>
    public virtual void UpdateStageClear() { }

    /// <summary>A world has closed. Returns the number of rows that are left.</summary>
    public int RefreshWorldList()
    {
        MakeList();
        return Node.Child("List")?.Get<RowList>()?.Rows.Count ?? 0;
    }
}
