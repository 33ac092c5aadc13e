namespace Server;

/// <summary>Which number stands for which money, and what is said when it is short.</summary>
internal sealed partial class Gains
{
    private static game.DataType MoneyOf(int id) => id switch
    {
        Gold => game.DataType.GOLD,
        Diamond => game.DataType.DIAMOND,
        Ruby => game.DataType.RUBY,
        Original => game.DataType.ORIGINAL,
        _ => game.DataType.DT_NONE,
    };

    private static int AmountOf(Purse purse, game.DataType money) => Place(purse, money);

    private static ref int Place(Purse purse, game.DataType money)
    {
        switch (money)
        {
            case game.DataType.GOLD:
                return ref purse.gold;
            case game.DataType.DIAMOND:
                return ref purse.diamond;
            case game.DataType.RUBY:
                return ref purse.ruby;
            case game.DataType.ORIGINAL:
                return ref purse.original;
            case game.DataType.ADMISSIONTICKET:
                return ref purse.tickets;
            case game.DataType.ABYSMSCORE:
                return ref purse.abyssScore;
            case game.DataType.HONORINTEGRAL:
                return ref purse.honour;
            default:
                throw new ArgumentException($"{money} is no money");
        }
    }

    /// <summary>The client adds what it is told of some, and takes over what it is told of others.</summary>
    private static bool IsTotal(game.DataType money) =>
        money is game.DataType.ADMISSIONTICKET or game.DataType.ABYSMSCORE or game.DataType.HONORINTEGRAL;

    private static game.ErrorCode MissingOf(game.DataType money) => money switch
    {
        game.DataType.GOLD => game.ErrorCode.ec_gold,
        game.DataType.DIAMOND => game.ErrorCode.ec_diamond,
        game.DataType.RUBY => game.ErrorCode.ec_ruby,
        game.DataType.ORIGINAL => game.ErrorCode.ec_originalCurrency,
        game.DataType.ADMISSIONTICKET => game.ErrorCode.ec_no_ticket,
        _ => game.ErrorCode.ec_honor_not_enough,
    };
}
