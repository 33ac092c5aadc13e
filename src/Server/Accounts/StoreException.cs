namespace Server;

/// <summary>The disk takes nothing now: whoever asked hears why, and may ask again.</summary>
internal sealed class StoreException(game.ErrorCode reason) : Exception(reason switch
{
    game.ErrorCode.ec_disk_full => "The disk is full",
    game.ErrorCode.ec_disk_locked => "Another program uses the accounts",
    game.ErrorCode.ec_accounts_newer => "The accounts were written by a newer program",
    _ => "The disk can't be written",
})
{
    public game.ErrorCode Reason => reason;
}
