/*
 * Starts from the saved server, follows the radio group through Select, and stores the choice only
 * on Ok; Close drops it.
 */
namespace Brimoth;

/// <summary>The choice between the two game servers, before the login.</summary>
public sealed class PopupServerSelect : PopupBase
{
    private int _selectedGameServer;

    public void InitPopup()
    {
        // Anything but a saved 2, also a missing option, gives server 1. The radio group counts
        // from zero, so server 2 starts at index 1.
        _selectedGameServer = Option.GetOption(Option.OptionType.SelectedGameServer, -1) == 2 ? 2 : 1;
        Node.RequireBelow("ServerSelect").GetOrAdd<RadioGroup>()
            .Init(_selectedGameServer - 1, Select, isImmediate: true, defaultSelect: true);
    }

    public void Select(string select) => _selectedGameServer = select == "Server1" ? 1 : 2;

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Ok")
        {
            Option.SetOption(Option.OptionType.SelectedGameServer, _selectedGameServer);
            (SceneDirector.GetCurScene() as ILoginSteps)?.SetConnectInfo();
        }

        if (btn.Node.Name is "Ok" or "Close")
        {
            Close();
            return true;
        }

        return false;
    }
}
