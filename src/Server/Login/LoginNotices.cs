using Protocol;

namespace Server;

/// <summary>What a login brings, in the order in which the client can make use of it. What isn't listed comes behind the others, before the menu opens.</summary>
internal sealed class LoginNotices
{
    private static readonly Type[] order =
    [
        typeof(game.UserInfoNtf),
        typeof(game.HeroInfoNtf),
        typeof(game.BagInfoNtf),
        typeof(game.AccumulateRewardValueNtf),
        typeof(game.GuideInfoNtf),
        typeof(game.ForcePassNtf),
        typeof(game.TaskInfoNtf),
        typeof(game.AchievementInfoNtf),
        typeof(game.ActivityRewardNtf),
        typeof(game.GlobalActivetyNtf),
        // Its marks ask who is owned.
        typeof(game.SnatchStoreValueNtf),
        typeof(game.RedPointNtf),
        typeof(game.MailInfoNtf),
        typeof(game.FriendNtf),
        typeof(game.OneTimeMessageNtf),
    ];

    private static readonly Type opensMenu = typeof(game.LoginEndNtf);

    private readonly Dictionary<Type, Func<Player, IMessage>> makers = [];

    public void Add<TNotice>(Action<Player, TNotice> fill) where TNotice : IMessage, new()
    {
        var before = makers.GetValueOrDefault(typeof(TNotice), static _ => new TNotice());
        makers[typeof(TNotice)] = player =>
        {
            var notice = (TNotice)before(player);
            fill(player, notice);
            return notice;
        };
    }

    public IEnumerable<IMessage> For(Player player) => order.Union(makers.Keys.Where(static type => type != opensMenu)).Append(opensMenu)
        .Where(makers.ContainsKey).Select(type => makers[type](player));
}
