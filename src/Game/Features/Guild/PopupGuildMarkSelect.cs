/*
 * Shows the sprites of one atlas as rows and keeps one of them chosen. Init has to run first: it
 * stores the callback, fills the rows and makes the first choice through SelectMark, which a tap
 * on a row also calls. The choice reaches the callback only when Message handles the OK button.
 */
namespace Brimoth;

/// <summary>Chooses a guild's mark, which is known by the name of its picture.</summary>
public sealed class PopupGuildMarkSelect : PopupBase
{
    private CallbackSelectMark? _onSelectMark;
    private string _selectMark = "";

    public delegate void CallbackSelectMark(string markName);

    private RowList Marks => Node.Require<RowList>("Marks");

    /// <param name="selectName">For one that is no mark, the first is chosen.</param>
    public void Init(string selectName, CallbackSelectMark del)
    {
        _onSelectMark = del;
        var names = Node.Require<UISprite>("Marks/Row/GuildMark").Atlas!.Sprites.Keys.Order(StringComparer.Ordinal).ToList();
        Marks.Fill(names, (item, name) =>
        {
            item.Name = name;
            item.SetIcon("GuildMark", name);
            item.OnClick("BG", () => SelectMark(name));
        });
        // An unknown name gives -1 from IndexOf, which Max turns into 0.
        var index = Math.Max(0, names.IndexOf(selectName));
        SelectMark(names[index]);
        Marks.Focus(index);
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "OK")
        {
            _onSelectMark?.Invoke(_selectMark);
        }

        // Buttons other than OK close the popup too, without reporting the choice.
        Close();
        return true;
    }

    private void SelectMark(string name)
    {
        _selectMark = name;
        Node.SetIcon("Preview/Banner/GuildMark", name);
        foreach (var item in Marks.Rows)
        {
            item.SetActive("Select", item.Name == name);
        }
    }
}
