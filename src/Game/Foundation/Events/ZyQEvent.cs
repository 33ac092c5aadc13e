namespace ZyQ;

/// <summary>Keys of the battle's events. Behind each: what its arguments hold.</summary>
public class ZyQEvent
{
    public const int EVENT_ADD_BUFF = 1; // the buff
    public const int EVENT_MAIN_TOWER_ATTACK = 2; // the damaged actor
    public const int EVENT_USE_SKILL = 3; // the caster
    public const int EVENT_SUFFE_ATTACK = 4;
    public const int EVENT_COMMON_ATTACK = 5; // the attacker
    public const int EVENT_BEHIT = 6; // the damaged actor, the damage (int), the attacker
    public const int EVENT_DEAD = 7; // the dead player
    public const int EVENT_SPAWN_COMMON_ATTACK = 8; // the attacker
    public const int EVENT_KILL_HERO = 9; // the killer, the dead player
    public const int EVENT_KILL_MONSTER = 10; // the killer
    public const int EVENT_KILL_NPC = 11; // the killer
    public const int EVENT_MAIN_TOWER_DEAD = 12; // the tower
    public const int EVENT_HERO_USE_SKILL = 13; // the skill
    public const int EVENT_HOLD_ALTAR = 14; // whether the own camp holds it now (bool)
    public const int EVENT_SUMMON_NPC = 15; // the new NPC
    public const int EVENT_ASSIST = 16; // the assisting player
    public const int EVENT_DEFENSE_TOWER_DEAD = 17; // the tower or defender
    public const int EVENT_HERO_BEHURT = 18;
    public const int EVENT_NPC_DEAD = 19; // the NPC
    public const int EVENT_SKILL_ATTACK_ENEMY = 20; // the skill
    public const int EVENT_CANCEL_PRESS_CHARGE_SKILL = 21; // the player
    public const int EVENT_VAMPIRE_ATTACK = 22; // the healed attacker
    public const int EVENT_TRAP_SKILL_DESTORY = 23; // the trap
}
