/*
 * Adds what each kind of unit knows beyond its base class: following, patrols, attack times, chest
 * opening and the state of altars. Each override calls its base first and then adds its own
 * fields. A field that steers the battle needs a line here, or the digest can't show that two runs
 * differ in it.
 */
namespace ZyQ;

public partial class NPC
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(tickTime);
        digest.Add(lastFollowTime);
        digest.Add(maxRangeFollowing);
    }
}

public partial class WildMonster
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(forceGobackSpawnPoint);
    }
}

public partial class Defender
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(isBeHit);
        digest.Add(patroling);
    }
}

public abstract partial class TowerBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(isBeHit);
        digest.Add(curAttackTime);
    }
}

public partial class TreasureActor
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        var players = ActorManager.GetPlayers();
        // Goes by the player list, so the order doesn't hang on how openingPlayers stores its
        // keys. A player who isn't in it gives -1, which differs from a time of 0: if only the
        // second of three has stood for 1.5, the digest gets -1, 1.5, -1.
        for (int i = 0; i < players.Count; i++)
            digest.Add(openingPlayers.TryGetValue(players[i], out float stood) ? stood : -1);
    }
}

public abstract partial class AltarBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curCountDown);
        digest.Add(curCountDownTime);
        digest.Add(isRespawning);
        digest.Add(firstEnable);
        digest.Add(playedOverAnim);
        digest.Add((int)holdCamp);
        digest.Add((int)lastHitCamp);
        digest.Add(enableAttack);
        digest.Add(isSearchRange);
        digest.Add(index);
        digest.Add(playAnim);
        digest.Add(attackPlayAnim);
        digest.Add(curAttackTickTime);
        digest.Add(curCommonAttackTime);
        digest.Add(curAttackTime);
        digest.Add(playAnimTime);
        digest.Add(attacPlayAnimTime);
    }
}

public partial class AbysmAltar
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(isFirstHp);
        digest.Add(isSecondHp);
        digest.Add(bossLossHpCount);
    }
}
