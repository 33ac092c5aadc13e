using Desktop.Scenes;
using ZyQ;

namespace Game.Tests.Scenes;

/// <summary>What a match sounds like, without a sound device.</summary>
public class SoundTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public SoundTests()
    {
        GameContent.Register();
        Content.MountDefault();
    }

    public void Dispose() => GameScene.Reset();

    [Fact]
    public void A_fight_is_heard_from_its_horn_on()
    {
        Watch(new Watch());
        host.Run(10);
        Assert.Single(host.PlayedSounds, "Start");
        Assert.Equal("Music_Arena", Music);
        host.Run(65);
        Assert.Contains(host.PlayedSounds, static name => name.StartsWith("Hit_", StringComparison.Ordinal));
        Assert.Single(host.PlayedSounds, "Start");
    }

    [Fact]
    public void The_music_hurries_when_a_base_is_about_to_fall()
    {
        Watch(new Watch());
        host.Run(10);
        Assert.Equal("Music_Arena", Music);
        var tower = GameManager.Ins.redTower;
        tower.CurHP = tower.curMaxHP / 5;
        host.Run(2);
        Assert.Equal("Music_Push", Music);
        Assert.True(UIManager.Ins.BGMAudioSource.IsPlaying);
    }

    [Fact]
    public void Whoever_looks_at_the_fight_hears_that_the_others_are_about_to_win_at_the_spring()
    {
        Watch(new WatchForceRite());
        host.Run(8);
        var spring = (ForceRiteGameMode)GameManager.Ins.gameMode;
        var calm = Music;
        var foe = spring.redPlayers[0].camp == GameManager.Ins.mainPlayer.camp ? spring.bluePlayers[0] : spring.redPlayers[0];
        spring.AddPlayerForce(foe, DataManager.Constant.Fr__WinMineral);
        host.Run(2);
        Assert.Single(host.PlayedSounds, "Spring_Theirs");
        Assert.Equal("Music_Push", Music);
        spring.RemovePlayerForce(foe, foe.Force);
        host.Run(2);
        Assert.Equal(calm, Music);

        GameManager.Ins.mainPlayer.UseSginal(32);
        host.Run(0.2f);
        Assert.Contains("Call_Defend", host.PlayedSounds);
    }

    [Fact]
    public void What_a_battle_left_unheard_isnt_heard_in_the_next()
    {
        Watch(new Watch());
        host.Run(5);
        BattleSounds.Ins.Denied();
        LocalBattle.Leave();
        Assert.True(LocalBattle.Start(GameModeType.MOBA, Choices.Hero.Id, AIDifficultyLevel.Master, 5));
        host.Run(5);
        Assert.True(LocalBattle.IsRunning);
        Assert.DoesNotContain("Denied", host.PlayedSounds);
    }

    /// <summary>The same match each time: it must not depend on luck how near to its end it is.</summary>
    private static void Watch(Watch scene)
    {
        scene.Build();
        GameManager.Ins.Get<StartsMatch>().Seed = 5;
    }

    private static string Music => UIManager.Ins.BGMAudioSource.Clip.Name;
}
