/*
 * Draws the manager's block list as rows, each with a button that asks before it lifts the block.
 * A confirmed question starts the unblock request, and the list itself is not changed here. Once
 * it has changed, Announce brings this popup and the other chat screens up to date.
 */
namespace Brimoth;

/// <summary>The blocked players, the newest first.</summary>
public sealed class PopupBlock : PopupBase
{
    private const int CountText = 21707;
    private const int UnblockQuestionText = 46130;

    public void InitPopup() => UpdateInfo();

    public void UpdateInfo()
    {
        List<ChatBlockInfo> blocked = [.. ChatManager.Instance.Blocks.All.OrderByDescending(player => player._blockTime)];
        Node.SetText("Count/Label", CountText, blocked.Count, ChatRules.MaxBlockCount);
        Node.Require<RowList>("BlockListRoot").Recycle(blocked, (row, player) =>
        {
            row.SetText("Name", player._blockUserName);
            row.OnClick("Unblock", button => OnBlock(player, button));
        });
    }

    /// <summary>After a change of the block list: redraws every screen that depends on it, and shows the toast.</summary>
    internal static void Announce(int textId)
    {
        // These redraws read the block list again, so it must be changed before this call. A popup
        // that Find doesn't return is skipped.
        PopupManager.Find<PopupChattingUserInfo>()?.UpdateInfo();
        PopupManager.Find<PopupBlock>()?.UpdateInfo();
        PopupManager.Find<PopupChatting>()?.UpdateChatList();
        ChatManager.Instance.UpdateLineChat();
        InstanceMsg.AddMsg(textId);
    }

    private static void OnBlock(ChatBlockInfo player, UIButton button) =>
        MsgBox.Confirm(UnblockQuestionText, () => WWWRemoveChatBlock.Unblock(player._userCode, player._otherGameServerId, button));
}
