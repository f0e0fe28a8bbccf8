namespace Brimoth;

/// <summary>
/// The external services. None is needed to play: each has an offline stand-in. Every result is a task, so that none
/// completes inside the call that asks for it.
/// </summary>
public sealed class DeviceServices
{
    public static DeviceServices Current => GameStart.Options.Services;

    /// <summary>One advertiser for each network.</summary>
    public IAdService Admob { get; set; } = new AdBreaks();

    public IAdService Adx { get; set; } = new AdBreaks();

    public IAnalyticsService Firebase { get; set; } = new AnalyticsFile("firebase");

    public IAnalyticsService Adjust { get; set; } = new AnalyticsFile("adjust");

    public IAnalyticsService Facebook { get; set; } = new AnalyticsFile("facebook");

    public ISignInService SignIn { get; set; } = new NoSignIn();

    public IAppStore Store { get; set; } = new NoAppStore();

    public IPermissionService Permissions { get; set; } = new AllPermissions();

    public INotificationService Notifications { get; set; } = new DesktopNotices();

    public Func<ChatConnectionOptions, IChatConnection> Chat { get; set; } = static options => new SocketIoConnection(options);

    public ICommunityService Community { get; set; } = new NoticeCommunity();

    /// <summary>Puts a view of web pages on a node.</summary>
    public Func<Node, WebView> WebView { get; set; } = static node => node.Add<NoticeBoard>();
}
