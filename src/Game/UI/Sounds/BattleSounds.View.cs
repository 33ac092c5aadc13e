/*
 * Finds out what to play by comparing the battle's present state with what it remembered on the
 * last frame: who lives, how healthy the buildings are, what the player holds. While a round runs,
 * OnUpdate first opens a run with Begin and then asks each listener in turn. The listeners always
 * store the new state but mostly sound only when isHeard is true. Once the round no longer runs,
 * ListenToResult counts down to the fanfare and closes the run.
 */
namespace ZyQ;

/// <summary>
/// What a player wants to hear beside the skills and their hits. It watches the battle once a drawn frame and never
/// takes part in it.
/// </summary>
public partial class BattleSounds : Component
{
    private const float LowHealth = 0.28f;
    private const float HeartPause = 0.95f;

    /// <summary>The first beats warn; who knows it hears them less and less.</summary>
    private const float HeartLoudness = 0.75f, HeartFades = 0.86f, HeartLeast = 0.2f;

    private const float AlarmPause = 9;

    [Authored] public AudioClip start, victory, defeat;
    [Authored] public AudioClip death, ownDeath, loss, comeBack, heart, count;
    [Authored] public AudioClip pick, card, grass, denied, ready;
    [Authored] public AudioClip alarm, towerFalls;

    /// <summary>Real seconds from the end of play to the fanfare: the last building falls first.</summary>
    [Authored] public float resultDelay = 1.4f;

    /// <summary>
    /// Both lists go by position in the actor lists and grow as new entries turn up there.
    /// </summary>
    private readonly List<bool> wereAlive = new();
    private readonly List<float> buildings = new();
    private bool isRunning;
    private float resultTime, heartLoudness;
    private double heartTime, alarmTime;
    private int cards, treasures, reliveCount;
    private bool wasInGrass;

    private static BattleSounds _ins;

    public static BattleSounds Ins => _ins.Alive();

    protected override void OnCreated() => _ins = this;

    protected override void OnUpdate()
    {
        var root = GameManager.Ins.Alive();
        // Waiting for others or lacking a main player lands here too. Unless the round is ending,
        // that closes the run, and the next one begins with a silent frame.
        if (root is not { isRoundProcessing: true } || GameLogicProcess.IsAwaitingOthers || root.mainPlayer.Alive() is not { } me)
        {
            ListenToResult(root);
            return;
        }
        // Taken before Begin sets isRunning, so the first frame only records. Otherwise cards
        // already held would sound as if just gained. Frames that fill up are recorded silently in
        // the same way.
        bool isHeard = isRunning && !GameLogicProcess.IsFillUpFrame;
        if (!isRunning)
            Begin(root);
        ListenToHeroes(me, isHeard);
        ListenToBuildings(root, isHeard);
        ListenToMe(me, isHeard);
        ListenToCountDown(root, isHeard);
        HurryMusic(root);
    }

    public void Denied() => Play(denied, 0.7f);

    public void Ready() => Play(ready, 0.55f);

    private void Begin(GameManager root)
    {
        isRunning = true;
        isPushing = false;
        secondsLeft = 0;
        resultTime = resultDelay;
        // Old entries would be compared with the actors of a new battle. Cards, treasures and
        // grass need no reset, as the unheard first frame overwrites them.
        wereAlive.Clear();
        buildings.Clear();
        // Whoever comes in later than that doesn't hear the start.
        if (root.gameMode is { CurBattleTime: < 5 })
            Play(start, 0.7f);
    }

    private void ListenToResult(GameManager root)
    {
        if (!isRunning)
            return;
        // A run that stops without a round ending closes without a fanfare.
        if (root is not { isRoundEnding: true })
        {
            isRunning = false;
            return;
        }
        resultTime -= Clock.FrameTime;
        if (resultTime > 0)
            return;
        // Closing the run keeps the fanfare from playing again on the next frame. Any result but a
        // win sounds as defeat.
        isRunning = false;
        Play(root.roundResult == RoundResult.Win ? victory : defeat, 0.85f);
    }

    private void ListenToHeroes(Player me, bool isHeard)
    {
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            bool isAlive = player.Alive() is { IsAlive: true };
            // A newcomer is stored with his present state, so the comparison below finds no
            // change.
            if (i == wereAlive.Count)
                wereAlive.Add(isAlive);
            if (wereAlive[i] == isAlive)
                continue;
            wereAlive[i] = isAlive;
            if (isHeard && player.Alive() is not null)
                HearLife(player, me, isAlive);
        }
    }

    private void HearLife(Player player, Player me, bool isAlive)
    {
        if (player == me)
        {
            Play(isAlive ? comeBack : ownDeath, 0.9f);
            return;
        }
        var place = player.Transform.Position;
        // Others are heard only within the camera's view, and fainter with distance: a death has
        // 0.9 close by and 0.315 at the far end.
        if (GameManager.Ins.IsInCamera(place))
            Play(isAlive ? comeBack : death, Hearing.At(place.XY) * (isAlive ? 0.4f : 0.9f));
        // Comes on top of the death sound, and also for a teammate out of view.
        if (!isAlive && player.camp == me.camp)
            Play(loss, 0.5f);
    }

    private void ListenToMe(Player me, bool isHeard)
    {
        int held = 0;
        foreach (string id in me.skillCards)
            held += string.IsNullOrEmpty(id) ? 0 : 1;
        // Only a rise in the number sounds; a card swapped for another within one frame leaves it
        // equal.
        if (held > cards && isHeard)
            Play(card, 0.8f);
        cards = held;

        int found = me.haloList.Count + me.GrowPropertyCount + me.Force;
        if (found > treasures && isHeard)
            Play(pick, 0.8f);
        treasures = found;

        bool isInGrass = me.IsAlive && me.inGrass.Alive() is not null;
        if (isInGrass != wasInGrass && isHeard)
            Play(grass, isInGrass ? 0.8f : 0.5f);
        wasInGrass = isInGrass;

        ListenToHeart(me);
        // Stays 0 while alive or without a battle screen. Each of 3, 2 and 1 ticks once, when the
        // number changes to it.
        int seconds = me.IsAlive ? 0 : UIBattle.Ins.Alive()?.curReliveCD ?? 0;
        if (seconds != reliveCount && seconds is > 0 and <= 3)
            Play(count, 0.6f);
        reliveCount = seconds;
    }

    private void ListenToHeart(Player me)
    {
        if (!me.IsAlive || me.CurHPPercent >= LowHealth)
        {
            // Recovery restores the full loudness for the next time. The beats then go 0.75,
            // 0.645, 0.555 and so on, down to 0.2.
            heartLoudness = HeartLoudness;
            return;
        }
        if (Clock.GameTime - heartTime <= HeartPause)
            return;
        heartTime = Clock.GameTime;
        Play(heart, heartLoudness);
        heartLoudness = Math.Max(HeartLeast, heartLoudness * HeartFades);
    }

    private void ListenToBuildings(GameManager root, bool isHeard)
    {
        for (int i = 0; i < ActorManager.towers.Count; i++)
            HearBuilding(root, ActorManager.towers[i], i, isHeard);
    }

    private void HearBuilding(GameManager root, AnimActorBase building, int at, bool isHeard)
    {
        // A building that is gone counts as 0, so its removal is heard as a fall.
        float health = building.Alive() is { } standing ? (float)standing.CurHPPercent : 0;
        if (at == buildings.Count)
            buildings.Add(health);
        float before = buildings[at];
        buildings[at] = health;
        // Healing and standing still are silent, and a fallen building that stays at 0 isn't heard
        // twice.
        if (health >= before || !isHeard)
            return;
        if (health <= 0)
        {
            // The fall is heard for either side, the alarm below only for the player's own, with
            // more than nine seconds between two alarms across all buildings.
            Play(towerFalls, 0.9f);
        }
        else if (root.IsMainPlayerCamp(building.camp) && Clock.GameTime - alarmTime > AlarmPause)
        {
            alarmTime = Clock.GameTime;
            Play(alarm, 0.55f);
        }
    }

    private static void Play(AudioClip clip, float volume) => SkillManager.PlayAudioClip(clip, null, volume);
}
