Console.WriteLine("BattleClient");
