namespace Server;

/// <summary>How far the guide has led a player, and what each step is worth.</summary>
internal sealed class GuideFamily(World world) : IFamily
{
    public void Register(Requests on)
    {
        on.Login<game.GuideInfoNtf>(static (player, notice) => notice.guideStep = player.Part<Guide>().Step);
        on.Answer<game.GuideStepReq>(Finish);
        on.Answer<game.GuideBILogReq>(static (_, _) => game.ErrorCode.ec_none);
    }

    /// <summary>The client names the step that comes next. It may have gone on while its line was down; none pays twice.</summary>
    private game.ErrorCode Finish(Player player, game.GuideStepReq request)
    {
        var guide = player.Part<Guide>();
        while (guide.Step < request.guideStep && world.Tables.GetTutorialRewardInfoByStep(guide.Step + 1) is not null)
            Reward(player, world.Tables.GetTutorialRewardInfoByStep(guide.Step++)!);
        return game.ErrorCode.ec_none;
    }

    private void Reward(Player player, ZyQ.TutorialRewardInfo step)
    {
        var gains = world.Gains;
        gains.Give(player, Gains.Gold, step.TutorialRewardGold);
        gains.Give(player, Gains.Diamond, step.TutorialRewardDiamond);
        gains.Give(player, Gains.Ruby, step.TutorialRewardRuby);
        gains.Give(player, step.TutorialRewardListForSever);
        if (step.TutorialRewardHero != 0)
            gains.Give(player, step.TutorialRewardHero);
        if (step.TutorialRewardSkin != 0)
            gains.Give(player, step.TutorialRewardSkin);
        if (step.TutorialRewardExp > 0)
            gains.GiveExperience(player, step.TutorialRewardExp);
    }
}

[Stored("guide")]
internal sealed class Guide
{
    /// <summary>The step that he is at. 0 would send him into the practice battle.</summary>
    public int Step { get; set; } = 1;
}
