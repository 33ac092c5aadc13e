using Game.Tests.UI;
using Server;
using ZyQ;
using Page = ZyQ.UI;

namespace Game.Tests.Account;

/// <summary>What players do on the account's pages: buttons of the real screens, answers of the real server.</summary>
public sealed class PageDeedTests : IDisposable
{
    private const int Cindra = 11000003;
    private const int Vesk = 11000005;
    private const int FirstDress = 12000101;
    private const int WinterBear = 12000102;
    private const int CindrasVisit = 24000033;

    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose() => own.Dispose();

    [Fact]
    public void What_a_letter_brings_is_taken_once_and_shown()
    {
        Open(Page.Mail);
        Press(FirstRow("Page/Letters"));
        Press(At("Page/Letter/Atchs/Take"));
        Assert.Equal(500, own.Account.Part<Server.Purse>().Gold);
        Assert.Equal([DataManager.goldId, DataManager.diamondId], DataManager.GameData.CommonReward.Single().RewardItems.ConvertAll(static item => item.ID));
        Assert.Empty(DataManager.GameData.Mail);
    }

    [Fact]
    public void A_look_that_he_has_already_comes_out_of_a_letter_as_gold()
    {
        own.Do(ZyQUIEvent.AtchMail, DataManager.GameData.Mail[0].ClientID);
        own.Happen(player =>
        {
            var letter = new game.MailInfo { mailType = game.MailType.MailType_System, title = "Again", content = "" };
            letter.atchs.Add(new game.IDNum { ID = FirstDress, Num = 1 });
            own.Server.World.Family<MailFamily>().Post(player, letter);
        });
        Open(Page.Mail);
        int gold = Login.gold;
        Press(FirstRow("Page/Letters"));
        Press(At("Page/Letter/Atchs/Take"));
        var shown = DataManager.GameData.CommonReward.Single().RewardItems.Single();
        Assert.Equal((DataManager.goldId, Login.gold - gold), (shown.ID, shown.Count));
    }

    /// <summary>Whoever shows a list hears when it changes, whatever changes it.</summary>
    [Fact]
    public void A_letter_that_comes_while_another_is_read_joins_the_list()
    {
        Open(Page.Mail);
        Press(FirstRow("Page/Letters"));
        own.Happen(player => own.Server.World.Family<MailFamily>().Post(player, new game.MailInfo { mailType = game.MailType.MailType_System, title = "News", content = "" }));
        own.Host.Run(1);
        Assert.Equal(2, At("Page/Letters").Get<Rows>().Records.Count);
        Assert.True(At("Page/Letter").Active);
    }

    [Fact]
    public void The_guild_page_hears_of_new_words_and_of_being_sent_off()
    {
        var bert = own.Server.Join("Bert");
        own.Happen(player =>
        {
            var guilds = own.Server.World.Family<GuildsFamily>();
            var master = own.Server.World.Players.Find(bert.Id);
            own.Server.World.Gains.Give(master, Gains.Gold, 5000);
            guilds.Found(master, new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 }, new game.GuildCreateAck());
        });
        own.Do(ZyQUIEvent.GuildJoinReq, "10000", 10);
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.GuildApprovalJoinAck>(new game.GuildApprovalJoinReq { userId = own.Id, agree = true }).ec);
        own.Settle();
        Open(Page.Guild);
        own.Settle();
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.GuildModifyInfoAck>(new game.GuildModifyInfoReq { country = 1, icon = 1, decl = "We meet at eight" }).ec);
        Look();
        Assert.Equal("We meet at eight", Shown.Get<GuildScreen>().words.Value);
        // Whoever looks for the guild is asked for it.
        Assert.Equal("# 10000", Shown.Get<GuildScreen>().number.Value);
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.GuildKickAck>(new game.GuildKickReq { targetId = own.Id }).ec);
        Look();
        Assert.True(Shown.Get<GuildScreen>().others.Active);
        Assert.Equal("", Login.guildData.curUserGuildName);

        void Look()
        {
            for (int i = 0; i < 3; i++)
            {
                own.Settle();
                own.Host.Run(0.6);
            }
        }
    }

    [Fact]
    public void Only_the_list_of_all_channels_names_them()
    {
        own.Do(ZyQUIEvent.GameTalk, game.TalkChannel.tc_world, "Hello", 0);
        Open(Page.Barrage);
        Assert.True(Sign().Active);
        At("Box/Tabs").Get<Tabs>().Choose(3);
        Login.OnAddTeamTalk(new TeamTalk { Id = 1, RoleName = "Bert", Content = "Upper path" });
        own.Host.Run(0.1);
        Assert.False(Sign().Active);

        static SceneObject Sign() => FirstRow("Box/Lines").Child("TalkChannel");
    }

    [Fact]
    public void New_gear_stays_new_when_the_heroes_come_once_more()
    {
        own.Happen(player => own.Server.World.Gains.Give(player, WinterBear));
        own.Happen(HeroesFamily.TellAll);
        Assert.True(DataManager.GameData.GetSkinBySkinId(WinterBear).IsFirstGet);
        Assert.False(DataManager.GameData.GetSkinBySkinId(FirstDress).IsFirstGet);
    }

    [Fact]
    public void The_chosen_hero_stays_marked_when_the_heroes_come_once_more()
    {
        own.Do(ZyQUIEvent.RoomCreate, game.RoomType.rt_match, game.GameMode.FORCERITE, 10);
        Login.GotoMainUI();
        own.Host.Run(0.5);
        own.Happen(HeroesFamily.TellAll);
        own.Host.Run(1);
        var marked = Assert.IsType<Hero>(Shown.Get<RoomScreen>().heroes.Marked);
        Assert.Equal(Login.curHeroId, marked.HeroId);
        Assert.Same(DataManager.GameData.GetHeroByHeroId(Login.curHeroId), marked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Everybody_has_been_asked_when_the_server_says_so(bool isMuted)
    {
        own.Happen(player => player.Part<Identity>().MutedUntil = isMuted ? own.Server.World.Now + 1000 : 0);
        own.Do(ZyQUIEvent.RoomCreate, game.RoomType.rt_match, game.GameMode.FORCERITE, 10);
        Login.GotoMainUI();
        own.Host.Run(0.5);
        Press(At("Page/Friends/AskAll"));
        own.Host.Run(0.5);
        Assert.Equal(isMuted, Prefs.GetInt($"{own.Id}TeamTime") == 0);
    }

    /// <summary>It comes whenever somebody joins, and is answered when the server has time.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void News_of_the_guild_takes_no_button_away_and_in_a_battle_nothing_does(bool isPlaying)
    {
        own.Root.isRoundProcessing = isPlaying;
        Login.OnGuildRefreshNtf(new game.GuildRefreshNtf());
        Assert.NotEqual(0, Login.intercept["game.GuildInfoReq"]);
        Assert.False(IsWaiting());
        Login.OnGuildLogReq();
        Assert.Equal(!isPlaying, IsWaiting());
        own.Root.isRoundProcessing = false;

        bool IsWaiting()
        {
            own.Host.Frame();
            own.Host.Frame();
            return Machine.Find(UIManager.Ins.Object, "WaitNetFSM").ActiveState != "Idle";
        }
    }

    [Fact]
    public void Enter_in_an_empty_line_begins_to_write_and_answers_a_box_above_it()
    {
        own.Host.Key(Key.T);
        own.Host.Run(0.5);
        own.Host.Key(Key.Enter);
        own.Host.Frame();
        Assert.True(TextField.Current.Alive() is not null);
        UIManager.Ins.ShowHintBoxUI(HintCode.DataAbnormal);
        own.Host.Run(0.5);
        Assert.NotNull(Common_Tips.Tips.Alive());
        own.Host.Key(Key.Enter);
        own.Host.Run(0.5);
        Assert.Null(Common_Tips.Tips.Alive());
    }

    [Fact]
    public void Escape_puts_one_new_thing_after_the_other_away_and_a_hero_comes_dressed()
    {
        Open(Page.BackPack);
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Vesk);
            own.Server.World.Gains.Give(player, WinterBear);
        });
        own.Host.Run(0.5);
        foreach (string seen in new[] { "Unlocked", "Unlocked", "Bag" })
        {
            Assert.Equal(seen, Shown.Name);
            own.Host.Key(Key.Escape);
            own.Host.Run(0.3);
        }
        Assert.NotEqual("Bag", Shown.Name);
    }

    [Fact]
    public void A_visitor_is_shown_himself_each_time_he_comes()
    {
        own.Happen(player => own.Server.World.Gains.Give(player, CindrasVisit, 2));
        Open(Page.BackPack);
        Invite();
        SeeCindra();
        // He only stays longer.
        Invite();
        Assert.Equal("Bag", Shown.Name);
        own.LogIn();
        own.Happen(HeroesFamily.TellAll);
        Assert.False(NewThings.Any);

        own.Happen(player =>
        {
            player.Part<Wardrobe>().Heroes[Cindra].Until = own.Server.World.Now;
            own.Server.World.Family<HeroesFamily>().SendHome(player);
        });
        Assert.Null(DataManager.GameData.GetHeroByHeroId(Cindra));
        Open(Page.BackPack);
        Invite();
        SeeCindra();

        void Invite()
        {
            own.Do(ZyQUIEvent.UseItem, DataManager.GameData.GetItemByitemId(CindrasVisit).uuid, ItemType.HeroTicket, 10);
            own.Host.Run(0.5);
        }

        void SeeCindra()
        {
            Assert.Equal(("Unlocked", "Cindra"), (Shown.Name, Shown.Get<NewThings>().goodName.Value));
            own.Host.Key(Key.Escape);
            own.Host.Run(0.3);
            Assert.Equal("Bag", Shown.Name);
        }
    }

    [Fact]
    public void Who_is_said_to_have_brought_somebody_is_asked()
    {
        var bert = own.Server.Join("Bert");
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.FillinInviterUIdAck>(new game.FillinInviterUIdReq { inviterUId = own.Id }).ec);
        own.LogIn();
        Open(Page.Friend);
        At("Page/Tabs/Requests").Get<Toggle>().IsOn = true;
        own.Host.Run(0.1);
        Assert.Contains("Bert", At("Page/Requests/Guest/Box/Question").Read());
        Press(At("Page/Requests/Guest/Box/Yes"));
        Assert.Equal(own.Id, own.Server.World.Players.Find(bert.Id).Part<Friendships>().Inviter);
        own.Host.Run(0.1);
        Assert.False(At("Page/Requests/Guest/Box").Active);
    }

    [Fact]
    public void A_medal_goes_onto_the_card_and_off_again()
    {
        own.Happen(player => own.Server.World.Count(player, Deed.Win, 10));
        Open(Page.UI_Homepage);
        At("Page/Tabs/Medals").Get<Toggle>().IsOn = true;
        own.Host.Run(0.1);
        Press(FirstRow("Page/Medals"));
        own.Settle();
        Assert.True(At("Page/Card/HonorPresent/First/Medal").Get<Image>().Enabled);
        Press(FirstRow("Page/Medals"));
        own.Settle();
        Assert.False(At("Page/Card/HonorPresent/First/Medal").Get<Image>().Enabled);
    }

    [Fact]
    public void A_guild_gets_its_sign_and_says_who_may_apply()
    {
        own.Happen(player => own.Server.World.Gains.Give(player, Gains.Gold, 500));
        Open(Page.Guild);
        At("Page/Others/Found/Name").Get<TextField>().Value = "Mossbeards";
        Press(At("Page/Others/Found/Sign"));
        Press(At("Page/Others/Found/Create"));
        own.Settle();
        Assert.Equal("Mossbeards", At("Page/Title").Read());
        Press(At("Page/Own/About/Limit/More"));
        Press(At("Page/Own/About/Sign"));
        Press(At("Page/Own/About/Save"));
        var guild = own.Server.World.Record($"guild/{own.Account.Part<Membership>().Guild}").Part<Guild>();
        Assert.Equal(("Mossbeards", 401, 5), (guild.Name, guild.Icon, guild.Limit));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_the_report_of_a_battle_the_own_side_comes_first_and_is_blue(bool isRed)
    {
        var (me, bot) = (new game.BattleMember { userId = own.Id }, new game.BattleMember { userId = 7 });
        own.Happen(player => own.Server.World.Family<Wages>().Pay(player, new BattleRecord
        {
            BattleId = "A", Mode = game.GameMode.MOBA, IsMatch = true, Member = me, Verdict = BattleVerdict.Win,
            Battle = new game.BattleInfo { winId = isRed ? 1 : 2, team1 = { isRed ? me : bot }, team2 = { isRed ? bot : me } },
        }));
        own.Do(ZyQUIEvent.GetPlayerWarData, own.Id, 10);
        ReportPage.Open(DataManager.GameData.PlayerFightData.Single(), own.Id);
        own.Host.Run(0.2);
        own.Settle();
        own.Host.Run(0.1);
        var rows = At("Page/Players/Window/Rows").Children.Where(static row => row.Active).ToList();
        Assert.Equal(
            [(own.Id, GameArt.Blue), (7, GameArt.Red)],
            rows.ConvertAll(static row => (((PlayerParticularFR)row.Get<RecordView>().Record).userId, row.Child("Camp/Plate").Get<Image>().Color.WithAlpha(1))));
    }

    [Fact]
    public void Whom_he_picks_while_the_server_still_hears_of_another_it_hears_of_next()
    {
        own.Happen(player => own.Server.World.Gains.Give(player, Vesk));
        own.Do(ZyQUIEvent.SelectHero, Vesk, 10);
        Login.GotoMainUI();
        own.Host.Run(0.2);
        Assert.Equal(Vesk, Choices.Hero.Id);
        var others = DataManager.GameData.Hero.FindAll(static hero => hero.HeroId != Vesk).ConvertAll(static hero => DataManager.GameData.GetHeroInfoById(hero.HeroId));
        foreach (var hero in others.Take(2))
        {
            Choices.Hero = hero;
            own.Host.Frame();
        }
        own.Until(() => own.Account.Part<Wardrobe>().LastHero == others[1].Id);
        Assert.Equal(others[1], Choices.Hero);
    }

    /// <summary>Otherwise he could buy the same thing twice, because some other answer came first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_waits_for_the_last_answer_but_not_for_ever(bool isAnswered)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerWarData, own.Id, 10);
        own.Host.Frame();
        UIManager.Ins.CloseWaitNetEvent();
        own.Host.Run(1);
        Assert.Equal("Wait", Shown.Name);
        if (isAnswered)
            own.Settle();
        // What was measured on the lines is reported meanwhile, and waited for as well.
        for (int i = 0; i < 60 && !isAnswered && Shown.Name == "Wait"; i++)
            own.Host.Run(1);
        own.Host.Frame();
        Assert.NotEqual("Wait", Shown.Name);
    }

    private static SceneObject Shown => UIManager.Ins.Object.Child("Screens").Children.Last(static screen => screen.Active);

    private static SceneObject At(string path) => Shown.Child(path);

    private static SceneObject FirstRow(string list) => At(list + "/Window/Rows").Children.First(static row => row.Active);

    private void Open(Page page)
    {
        UIManager.Ins.OpenPage(page);
        own.Host.Run(0.2);
        own.Settle();
    }

    private void Press(SceneObject button)
    {
        Assert.True(button.Get<Button>().IsUsable);
        button.Get<Button>().Click();
        own.Host.Run(0.1);
        own.Settle();
    }
}
