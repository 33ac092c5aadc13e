using System.Security.Cryptography;

namespace Server;

/// <summary>The queue of those who look for a battle, and the battles that came of it.</summary>
internal sealed class MatchFamily(World world) : IFamily, IPresence, IEverySecond
{
    /// <summary>Somebody may take so long to hear of his battle and to enter it.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>The waiting ones, the first comer first.</summary>
    private readonly List<Party> queue = [];
    private readonly Dictionary<string, RunningBattle> running = new(StringComparer.Ordinal);

    public void Register(Requests on)
    {
        on.Answer<game.SingleMatchReq>(Enqueue);
        on.Answer<game.MatchCancelReq>(Cancel);
        on.Answer<game.ReportBattlePingReq>(static (_, _) => game.ErrorCode.ec_none);
        on.Login<game.LoginEndNtf>(Describe);
    }

    /// <summary>Why this player can't play this now, or <c>ec_none</c>.</summary>
    public game.ErrorCode RefusalOf(Player player, game.GameMode mode, int heroId)
    {
        if (!Lineup.IsPlayable(mode))
            return game.ErrorCode.ec_svrnotopen;
        if (!player.Part<Wardrobe>().Heroes.TryGetValue(heroId, out var hero))
            return game.ErrorCode.ec_nohero;
        if (hero.Until != 0 && hero.Until <= world.Now)
        {
            // Until midnight he would be offered, and refused, again and again.
            world.Family<HeroesFamily>().SendHome(player);
            return game.ErrorCode.ec_hero_expiretime;
        }
        if (!IsOpen(mode))
            return game.ErrorCode.ec_timeslot_no;
        if (mode == game.GameMode.ABYSMGANK && player.Part<Purse>().Tickets < world.Constant.ADModeTicked)
            return game.ErrorCode.ec_no_ticket;
        return game.ErrorCode.ec_none;
    }

    public bool HasBattles => running.Count > 0;

    public void Enqueue(Party party) => queue.Add(party);

    /// <summary>Takes the party out in which he waits. False if there is none.</summary>
    public bool Withdraw(int userId) => queue.RemoveAll(party => party.Members.Any(member => member.UserId == userId)) > 0;

    public bool IsWaiting(int userId) => queue.Exists(party => party.Members.Any(member => member.UserId == userId));

    public bool IsFighting(int userId) => running.Values.Any(battle => battle.IsFighting(userId));

    /// <summary>Not once he has gone home, though his battle goes on.</summary>
    public bool IsInBattle(int userId) => running.Values.Any(battle => battle.IsFighting(userId) && !battle.Left.Contains(userId));

    /// <summary>Who asks for a battle when his has just been found doesn't know it yet. He hears of it once more, and gives up nothing.</summary>
    public bool CallAgain(Player player)
    {
        if (!IsCalled(player.Id))
            return false;
        Call(BattleOf(player.Id)!, player);
        return true;
    }

    /// <summary>Whoever looks for another battle has given up the one that he left, and lost it.</summary>
    public void GiveUp(Player player)
    {
        if (BattleOf(player.Id) is not { } battle)
            return;
        world.Family<Wages>().Fine(player, battle.GiveUp(world, player.Id));
        // Friends begin anew when somebody sits on the wrong side.
        if (battle.IsMatch)
            player.Part<Fights>().Learn(battle.Mode, BattleVerdict.Defeat);
    }

    /// <summary>He is at home, and his battle may go on without him.</summary>
    public void GoHome(Player player)
    {
        if (!IsCalled(player.Id))
            BattleOf(player.Id)?.Left.Add(player.Id);
    }

    public void Enter(Player player) { }

    /// <summary>A lost line takes him out of the queue.</summary>
    public void Leave(Player player) => Withdraw(player.Id);

    public void Pass()
    {
        foreach (var party in queue)
            party.Waited++;
        // The server starts anew behind the last battle.
        if (world.Store.IsDamaged)
            return;
        foreach (var mode in queue.Select(static party => party.Mode).Distinct().ToArray())
        {
            // This one takes a ticket, and so has to wait for the disk.
            if (mode != game.GameMode.ABYSMGANK || world.Trouble == game.ErrorCode.ec_none)
                Match(mode);
        }
    }

    /// <summary>Starts a battle among friends: each has chosen his side.</summary>
    public void Start(game.GameMode mode, IEnumerable<(int Team, int UserId, int HeroId)> members)
    {
        var lineup = new Lineup(world, mode);
        foreach (var (team, userId, heroId) in members)
            lineup.Add(team, userId, heroId);
        Start(lineup.Finish(isAmongFriends: true));
    }

    /// <summary>News of a battle that goes on.</summary>
    public void Hear(BattleOutcome outcome)
    {
        if (!running.TryGetValue(outcome.Id, out var battle))
            return;
        if (outcome.HasCome)
            battle.Come.Add(outcome.UserId);
        else
            world.SendAll([world.Players.Find(outcome.UserId)!], DifferentBattles.Notice);
    }

    /// <summary>Returns those for whom it is over with this.</summary>
    public int[] End(BattleOutcome outcome) => running.TryGetValue(outcome.Id, out var battle) ? battle.End(outcome) : [];

    public void Pay(BattleOutcome outcome, int[] players)
    {
        if (!running.TryGetValue(outcome.Id, out var battle))
            return;
        if (outcome.IsEmpty)
            world.SendAll(battle.Tokens.Keys.Select(id => world.Players.Find(id)!), new game.BattleFailedNtf());
        foreach (int userId in players)
            world.Family<Wages>().Settle(world.Players.Find(userId)!, battle.Judge(world, outcome, userId), battle.Left.Contains(userId));
    }

    /// <summary>All of it is paid.</summary>
    public void Forget(BattleOutcome outcome)
    {
        if (outcome.IsOver)
            running.Remove(outcome.Id);
    }

    private game.ErrorCode Enqueue(Player player, game.SingleMatchReq request)
    {
        if (CallAgain(player))
            return game.ErrorCode.ec_none;
        var refusal = RefusalOf(player, request.gameMode, request.heroId);
        if (refusal != game.ErrorCode.ec_none)
            return refusal;
        GiveUp(player);
        world.Family<RoomFamily>().LeaveRoom(player);
        Withdraw(player.Id);
        world.Family<HeroesFamily>().Remember(player, request.heroId);
        Enqueue(new Party { Mode = request.gameMode, Members = [(player.Id, request.heroId)] });
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Cancel(Player player, game.MatchCancelReq request)
    {
        var party = queue.Find(party => party.Members.Any(member => member.UserId == player.Id));
        if (party is null)
            return game.ErrorCode.ec_none;
        queue.Remove(party);
        var stopped = new game.RoomStatusNtf { status = game.RoomStatus.rs_idle, reason = game.RoomStatusChangeReason.rscr_matchCancel };
        world.SendAll(party.Members.Select(member => world.Players.Find(member.UserId)!), stopped);
        world.Family<RoomFamily>().MatchingEnded(player.Id);
        return game.ErrorCode.ec_none;
    }

    private void Match(game.GameMode mode)
    {
        var waiting = queue.FindAll(party => party.Mode == mode);
        while (waiting.Count > 0)
        {
            var lineup = new Lineup(world, mode);
            var chosen = waiting.FindAll(lineup.TryAdd);
            // Where nobody else could come, nobody waits for him.
            int people = chosen.Sum(static party => party.Members.Count);
            bool isAlone = people >= world.Players.Online.Count(player => !IsFighting(player.Id));
            if (!lineup.IsFull && !isAlone && chosen[0].Waited < world.Constant.SupplementRobot_Time)
                return;
            waiting.RemoveAll(chosen.Contains);
            queue.RemoveAll(chosen.Contains);
            var players = chosen.SelectMany(static party => party.Members).Select(member => world.Players.Find(member.UserId)!).ToArray();
            if (mode == game.GameMode.ABYSMGANK)
            {
                foreach (var player in players)
                    world.Gains.Pay(player, game.DataType.ADMISSIONTICKET, world.Constant.ADModeTicked);
            }
            Start(lineup.Finish(isAmongFriends: false));
        }
    }

    private void Start(game.StartRoomNtf room)
    {
        string id = $"{world.Now}-{RandomNumberGenerator.GetHexString(8, lowercase: true)}";
        var battle = new RunningBattle(id, room) { Began = world.Date };
        running.Add(id, battle);
        world.Battles.Order(new BattleOrder(id, room, battle.Tokens));
        foreach (int userId in battle.Tokens.Keys)
        {
            world.Family<RoomFamily>().MatchingEnded(userId);
            Call(battle, world.Players.Find(userId)!);
        }
    }

    private void Call(RunningBattle battle, Player player)
    {
        var notice = battle.Describe();
        (notice.battleIP, notice.battlePort, notice.token) = (player.Address, world.Battles.Port, battle.Tokens[player.Id]);
        player.Send(notice);
    }

    private bool IsCalled(int userId) => BattleOf(userId) is { } battle && !battle.Come.Contains(userId) && world.Date - battle.Began < Patience;

    private RunningBattle? BattleOf(int userId) => running.Values.FirstOrDefault(battle => battle.IsFighting(userId));

    private bool IsOpen(game.GameMode mode)
    {
        if (world.Tables.GetModeMapConfigByModeID((int)mode) is not { } row)
            return true;
        // The last second of a slot belongs to it.
        var now = new TimeOnly(world.Date.Hour, world.Date.Minute, world.Date.Second);
        return row.WeekOpenDate.Contains((int)world.Date.DayOfWeek)
            && row.OpenTime.Exists(slot => TimeOnly.Parse(slot.StartTime) <= now && now <= TimeOnly.Parse(slot.EndTime));
    }

    /// <summary>Where to come back to, and which battle servers to measure.</summary>
    private void Describe(Player player, game.LoginEndNtf notice)
    {
        notice.battleList.Add(new game.BattleSvrInfo { battleId = "1", battleIP = player.Address });
        if (BattleOf(player.Id) is not { } battle)
            return;
        // There he goes by himself.
        battle.Left.Remove(player.Id);
        notice.battleRun = true;
        notice.battleIP = player.Address;
        notice.battlePort = world.Battles.Port;
        notice.battleToken = battle.Tokens[player.Id];
    }
}
