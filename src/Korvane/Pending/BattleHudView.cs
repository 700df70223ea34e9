namespace Korvane.Play.Hud;

public class BattleHudView;
