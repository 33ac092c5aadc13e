// The kinds of tree variables that the bots add to the runtime's own.
global using SharedAITargetType = Engine.Shared<ZyQ.AITargetType>;
global using SharedActor = Engine.Shared<ZyQ.AnimActorBase>;
global using SharedSkill = Engine.Shared<ZyQBase.SkillBase>;
global using SharedHPCondition = Engine.Shared<ZyQ.HPCondition>;
global using SharedCharWeightList = Engine.Shared<System.Collections.Generic.List<ZyQ.CharWeight>>;
global using SharedPatrolArea = Engine.Shared<ZyQ.PatrolArea>;
global using SharedNPCType = Engine.Shared<ZyQ.NPCType>;
global using SharedVector2List = Engine.Shared<System.Collections.Generic.List<Engine.Vec2>>;
global using SharedRange = Engine.Shared<ZyQ.Range>;
global using SharedRangeList = Engine.Shared<System.Collections.Generic.List<ZyQ.Range>>;
