using Protocol;

namespace Server;

/// <summary>What may go into a frame. Every client computes it, so nothing may be in it that any of them could stumble over.</summary>
internal static class Commands
{
    private const int MostBytes = 512;
    private const float Farthest = 100_000;

    public static bool IsSound(game.GameCmdReq command, int sender, bool isInTown = false)
    {
        if (command.data is not { Length: <= MostBytes } data)
            return false;
        try
        {
            return Messages.Decode<game.GameCmd>(data) is { } cmd && cmd.userId == sender && (IsSound(cmd) || isInTown && IsTownWalk(cmd));
        }
        catch (WireException)
        {
            return false;
        }
    }

    private static bool IsSound(game.GameCmd cmd) => cmd.ct switch
    {
        game.CmdType.ct_move => cmd.mvCmd is { } move && IsPlace(move.pos),
        game.CmdType.ct_automovestart => cmd.asmCmd is { } walk && IsPlace(walk.dir),
        game.CmdType.ct_automovestop => true,
        game.CmdType.ct_useskill => cmd.ukCmd is { } skill && IsPlace(skill.pos) && IsPlace(skill.dir),
        game.CmdType.ct_useskillcard => cmd.uscCmd is { } card && IsPlace(card.pos) && IsPlace(card.dir),
        game.CmdType.ct_useemoji => cmd.chCmd is not null,
        game.CmdType.ct_locktarge => cmd.ltCmd is not null,
        game.CmdType.ct_attack => cmd.atkCmd is { } attack && IsPlace(attack.pos) && IsPlace(attack.dir),
        game.CmdType.ct_gohome => true,
        game.CmdType.ct_selecttarge => cmd.stCmd is { } target && IsPlace(target.pos),
        game.CmdType.ct_Signal => cmd.signal is not null,
        _ => false,
    };

    /// <summary>It carries its sender's own place, which would split a battle.</summary>
    private static bool IsTownWalk(game.GameCmd cmd) =>
        cmd is { ct: game.CmdType.ct_automovestart_lobby, asmLobbyCmd: { } walk } && IsPlace(walk.pos) && IsPlace(walk.dir);

    /// <summary>Processors disagree about what becomes of endless numbers. A missing place is the middle.</summary>
    public static bool IsPlace(game.Vector2? place) => place is null || MathF.Abs(place.x) < Farthest && MathF.Abs(place.y) < Farthest;
}
