namespace Zelva.Rules;

/// <summary>A figure's arm pose, set by a clip or by the screen. Never saved.</summary>
public enum ArmPose { Rest, Chin, Hip, Wave, Clasp, Shrug, Around, Hold, Greet, Drive }
