namespace Art.City;

/// What somebody in the streets is there for.
public enum Pastime { Stand, Walk, Cross, Sit, Chat, Lean }
