namespace ZyQ;

/// <summary>A player before the battle: his hero as he will meet him.</summary>
public class MatchCard : Component
{
    [Authored] public Image back;
    [Authored] public Image frame;
    [Authored] public HeroFigure figure;
    [Authored] public Text playerName;
    [Authored] public Text heroName;
    [Authored] public Image role;

    /// <summary>How far another player is, for whom one waits.</summary>
    [Authored] public Image loading;

    private MatchInfo shown;

    public void Show(MatchInfo player, Camp camp)
    {
        shown = player;
        if (DataManager.GameData.GetHeroInfoById(player.heroId) is not { } hero)
            return;
        bool isMe = player.matchUserInfo.userId == GameManager.Ins.loginServerID;
        loading.Object.Parent.SetActive(!isMe && GameLogicProcess.foker is OnlineNetFoker && Common.IsHuman(player.matchUserInfo.userId));
        back.Color = Color.Lerp(GameArt.Of(camp), Color.White, 0.35f);
        frame.Enabled = isMe;
        figure.looksLeft = camp == Camp.Red;
        figure.Show(hero, player);
        playerName.Value = player.matchUserInfo.roleName;
        playerName.Color = isMe ? GameArt.Gold : Color.White;
        Languages.Follow(heroName, hero.NameId);
        GameArt.Show(role, GameArt.Role(hero));
    }

    protected override void OnUpdate() => loading.Fill = shown.loadingProcess / 100f;
}
